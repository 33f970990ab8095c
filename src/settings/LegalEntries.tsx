import { useEffect, useState } from 'react';
import { authMgr } from '../core/session/authMgr';
import { getLegalLinks, type LegalLink, openLegalLink } from '../shell/errors/legalTerms';
import { defaultOnError } from '../toolkit/ui/failures';
import { Entry } from './Entry';

/** The branch's legal documents. Visitors find all of them here, users those that the branch lists for them. */
export function LegalEntries() {
  const [links, setLinks] = useState<LegalLink[]>([]);
  useEffect(() => void getLegalLinks().then(setLinks, defaultOnError), []);
  const listed = links.filter(({ visibility }) => !authMgr.hasUser() || visibility !== 'none');
  return (
    <div className="ma-list settings-group legal">
      {listed.map(({ href, title, classes }) => (
        <Entry key={href} href={href} className={classes} onClick={openLegalLink}>
          {title}
        </Entry>
      ))}
    </div>
  );
}
