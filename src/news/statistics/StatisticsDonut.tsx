import { Icon } from '../../toolkit/icons/Icon';
import type { IconName } from '../../toolkit/icons/IconGlyph';

interface StatisticsDonutProps {
  /** How much of the ring is filled, in percent. */
  percentage: number;
  /** Stands in the ring, in place of the icon. */
  label?: string;
  icon?: IconName;
  /** Says what the ring shows. */
  caption: string;
}

/** The line of the ring is 12 of its 40 units of radius wide, and lies inside it. */
const ring = { cx: 40, cy: 40, r: 34, pathLength: 100 };

/** A part of a whole as a ring, in the colour of its section. */
export function StatisticsDonut({ percentage, label, icon, caption }: StatisticsDonutProps) {
  return (
    <div className="statistics-donut">
      <div className="ring">
        <svg viewBox="0 0 80 80" aria-hidden="true">
          <circle {...ring} />
          {percentage > 0 && <circle {...ring} className="part" strokeDasharray={`${percentage} 100`} />}
        </svg>
        {label ? <span className="ring-label">{label}</span> : <Icon name={icon} className="ring-icon" />}
      </div>
      <p>{caption}</p>
    </div>
  );
}
