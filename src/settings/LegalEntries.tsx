import { authMgr } from '../core/session/authMgr';
import { getLegalLinks, openLegalLink } from '../shell/errors/legalTerms';
import { Entry } from './Entry';

/** The branch's legal documents. Visitors find all of them here, users those that the branch lists for them. */
export function LegalEntries() {
  const listed = getLegalLinks().filter(({ visibility }) => !authMgr.hasUser() || visibility !== 'none');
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
