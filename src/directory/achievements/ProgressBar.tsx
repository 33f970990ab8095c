import { useEffect, useState } from 'react';

interface ProgressBarProps {
  min?: number;
  max?: number;
  value?: number;
  /** How far it is filled, if that isn't where the value stands between the ends. */
  percentage?: number;
  /** In pixels. */
  height?: number;
  /** After how many milliseconds it begins to fill. */
  delay?: number;
  label?: string;
}

/** A bar that fills itself up to a value. */
export function ProgressBar({
  min = 0,
  max = 1,
  value = 0,
  percentage,
  height = 20,
  delay = 0,
  label,
}: ProgressBarProps) {
  const [shown, setShown] = useState(0);
  useEffect(() => {
    const timer = setTimeout(() => setShown(value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);

  const filled = `${percentage ?? (max > min ? (100 / (max - min)) * shown : 0)}%`;
  return (
    <div className="progress" style={{ height }}>
      <div
        className="progress-bar"
        role="progressbar"
        aria-label={label}
        aria-valuemin={min}
        aria-valuemax={max}
        aria-valuenow={Math.min(value, max)}
        data-percentage={filled}
        style={{ width: filled }}
      />
    </div>
  );
}
