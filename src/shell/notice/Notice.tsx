import type { ReactNode } from 'react';
import styled from 'styled-components';

const Frame = styled.div`
  display: flex;
  flex-direction: column;
  align-items: center;
  justify-content: center;
  gap: var(--space-4);
  max-width: 34rem;
  min-height: calc(100vh - 120px);
  min-height: calc(100dvh - 120px);
  margin: 0 auto;
  padding: var(--space-6) var(--space-5);
  text-align: center;

  .vel-icon {
    color: var(--ink-faint);
    font-size: 3.5rem;
    line-height: 1;
  }

  h1,
  p {
    margin: 0;
  }

  p {
    color: var(--ink-soft);
  }

  .small {
    font-size: var(--text-s);
  }
`;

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
    <Frame className="scroller">
      {icon}
      <h1>{headline}</h1>
      {children}
    </Frame>
  );
}
