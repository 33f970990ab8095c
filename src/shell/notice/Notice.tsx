import type { ReactNode } from 'react';
import styled from 'styled-components';

const Frame = styled.div`
  box-sizing: border-box;
  display: flex;
  flex-direction: column;
  align-items: center;
  justify-content: center;
  gap: var(--space-4);
  max-width: 34rem;
  min-height: 100vh;
  min-height: 100dvh;
  margin: 0 auto;
  padding: var(--space-6) var(--space-5);
  color: var(--ink);
  font: var(--text-m) / 1.55 var(--font);
  text-align: center;

  h1 {
    margin: 0;
    font-size: var(--text-xl);
    line-height: 1.25;
  }

  p {
    margin: 0;
    color: var(--ink-soft);
  }

  .small {
    font-size: var(--text-s);
  }

  a {
    color: var(--accent-strong);
  }
`;

interface NoticeProps {
  headline: string;
  /** What the reader can know and do. */
  children: ReactNode;
}

/** A page that has only one thing to say. */
export function Notice({ headline, children }: NoticeProps) {
  return (
    <Frame className="scroller">
      <h1>{headline}</h1>
      {children}
    </Frame>
  );
}
