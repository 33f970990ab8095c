import type { ReactNode } from 'react';
import './spoken.css';

/** Words for screen readers alone. In a live region, what comes in here is read aloud. */
export function Spoken({ children }: { children: ReactNode }) {
  return <div className="spoken">{children}</div>;
}
