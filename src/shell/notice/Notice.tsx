import type { ReactNode } from 'react';
import './notice.css';

interface NoticeProps {
  /** A picture above the headline. */
  icon?: ReactNode;
  headline: string;
  /** What the reader can know and do. */
  children: ReactNode;
}

/** A page that has only one thing to say. */
export function Notice({ icon, headline, children }: NoticeProps) {
  return (
    <div className="notice">
      {icon}
      <h1>{headline}</h1>
      {children}
    </div>
  );
}
