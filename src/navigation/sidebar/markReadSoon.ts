import { unreadCountService } from '../../core/links/UnreadCountService';
import type { UnreadMarker } from '../../core/records/unreadMarker';
import { authMgr } from '../../core/session/authMgr';

const MARK_AS_READ_DELAY_MS = 3000;

const waiting = new Set<string>();

/** Counts what is unread behind an entry as read once its page has been open for a moment. */
export function markReadSoon(entry: HTMLElement): void {
  const { ref } = findMarker(entry) ?? {};
  if (!ref || waiting.has(ref)) return;
  waiting.add(ref);
  setTimeout(() => {
    waiting.delete(ref);
    // The page may have seen to it itself.
    if (findMarker(entry)?.ref === ref) unreadCountService.markRead(ref);
  }, MARK_AS_READ_DELAY_MS);
}

function findMarker({ dataset }: HTMLElement): UnreadMarker | undefined {
  const { installationId = '', menuItemId = '' } = dataset;
  return (
    authMgr.getInstallation(installationId)?.unreadMarker ?? authMgr.getMenuItem(menuItemId)?.unreadMarker
  );
}
