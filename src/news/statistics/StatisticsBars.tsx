import type { CSSProperties } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { Icon } from '../../toolkit/icons/Icon';
import type { Statistic } from './statistics';

/** The least room between a bar and the text after it, in pixels. */
const GAP = 10;

/** Moves a text that has no room after its bar into the bar's end, for as long as that is so. */
function fitLabel(bar: HTMLElement | null) {
  if (!bar) return;
  const [fill, label] = bar.querySelectorAll<HTMLElement>('.fill, .label');
  const observer = new ResizeObserver(() => {
    const room = bar.clientWidth - fill.offsetWidth;
    label.classList.toggle('inside', label.offsetWidth + GAP > room);
  });
  observer.observe(bar);
  return () => observer.disconnect();
}

/** How often a post was opened, liked and so on, as bars of which the longest fills the width. */
export function StatisticsBars({ statistics }: { statistics: Statistic[] }) {
  const translate = useTranslate();
  const longest = Math.max(1, ...statistics.map(({ total }) => total));
  return (
    <div className={`chart chart-bar bars-${statistics.length}`}>
      {statistics.map(({ key, icon, total }) => {
        const style = { '--share': `${(total / longest) * 100}%` } as CSSProperties;
        return (
          <div key={key} ref={fitLabel} className={`bar key-${key}`} style={style}>
            <span className="fill" />
            <span className="caption">
              <Icon name={icon} />
            </span>
            <p className="label">
              <b>{total}</b> <span className="descr">{translate(`statistics.${key}`)}</span>
            </p>
          </div>
        );
      })}
    </div>
  );
}
