import { useEffect, useRef } from 'react';
import { fillLegalLinks } from '../fillLegalLinks';
import './legalLinks.css';

/** Links to the branch's legal documents; nothing while there are none. */
export function LegalLinks() {
  const list = useRef<HTMLDivElement>(null);
  useEffect(() => {
    if (list.current) fillLegalLinks(list.current);
  }, []);
  return <div className="legal legal-links" ref={list} />;
}
