import { useEffect, useRef } from 'react';
import { getLegalLinks, openLegalLink, renderLegalLink } from '../shell/errors/legalTerms';

/** Links to the branch's legal documents; nothing while there are none. */
export function LegalLinks() {
  const list = useRef<HTMLDivElement>(null);
  useEffect(() => {
    const element = list.current;
    getLegalLinks().then((links) => {
      if (!element) return;
      element.replaceChildren();
      for (const link of links) if (link.visibility !== 'none') renderLegalLink(link, 'clickable', element);
    }, console.warn);
  }, []);
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents lint/a11y/noStaticElementInteractions: the click comes from the links inside.
    <div className="legal" ref={list} onClick={(event) => openLegalLink(event.nativeEvent)} />
  );
}
