import { navigationMgr } from '../../core/navigation/navigationMgr';
import { confirmExternalLink } from '../../toolkit/frame/confirmExternalLink';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openLegalDocument } from '../../toolkit/links/openLegalDocument';
import { openLink } from '../../toolkit/links/openLink';

interface FollowOptions {
  /** Leaves what lies outside to the browser or the phone. */
  useDefault: boolean;
  /** Runs before a page of the client opens. */
  beforeGoing: () => void;
}

/** Opens a clicked link to a legal document, to a page of the client, or to an address outside it. */
export function followLink(
  event: MouseEvent,
  anchor: HTMLAnchorElement,
  { useDefault, beforeGoing }: FollowOptions,
): void {
  if (anchor.matches('.legal-link')) {
    openLegalDocument(event);
    return;
  }
  const path = parseInternalLink(anchor);
  if (path) {
    event.preventDefault();
    beforeGoing();
    navigationMgr.goTo(path);
  } else if (confirmExternalLink(anchor)) event.preventDefault();
  else openLink({ useDefault }, event);
}
