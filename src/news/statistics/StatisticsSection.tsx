import type { CSSProperties, ReactNode } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Loader } from '../../toolkit/loader/Loader';

interface StatisticsSectionProps {
  type: 'reach' | 'acknowledges' | 'likes';
  colour: string;
  /** The ring, and beside it the people; a spinner stands there until they have come. */
  children: ReactNode;
}

/** One figure of a post in detail. */
export function StatisticsSection({ type, colour, children }: StatisticsSectionProps) {
  const translate = useTranslate();
  return (
    <section data-statistics-type={type} style={{ '--colour': colour } as CSSProperties}>
      <h4>{translate(`statistics.${type}`)}</h4>
      <div className="columns">{children || <Loader />}</div>
    </section>
  );
}
