/*
 * Renders an empty container and fills it by hand once the legal links have arrived. React knows
 * of no children here, so it leaves the added ones alone, and one click handler on the container
 * serves them all. A failed request leaves the container empty and a warning in the console.
 */
import { useEffect, useRef } from 'react';
import styled from 'styled-components';
import { describeFailure } from '../core/errors/describeFailure';
import { getLegalLinks, openLegalLink, renderLegalLink } from '../shell/errors/legalTerms';

const Links = styled.div`
  display: flex;
  flex-wrap: wrap;
  justify-content: center;
  gap: var(--space-2) var(--space-4);
  font-size: var(--text-s);
`;

/** Links to the branch's legal documents; nothing while there are none. */
export function LegalLinks() {
  const list = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const element = list.current;
    getLegalLinks().then(
      (links) => {
        if (!element) return;
        element.replaceChildren();
        for (const link of links) if (link.visibility !== 'none') renderLegalLink(link, 'clickable', element);
      },
      (error) => console.warn('The legal documents are missing', describeFailure(error)),
    );
  }, []);
  return <Links className="legal" ref={list} onClick={(event) => openLegalLink(event.nativeEvent)} />;
}
