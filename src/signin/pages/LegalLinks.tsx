import { useEffect, useRef } from 'react';
import styled from 'styled-components';
import { openLegalLink } from '../../shell/errors/legalTerms';
import { fillLegalLinks } from '../fillLegalLinks';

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
    if (list.current) void fillLegalLinks(list.current);
  }, []);
  return <Links className="legal" ref={list} onClick={(event) => openLegalLink(event.nativeEvent)} />;
}
