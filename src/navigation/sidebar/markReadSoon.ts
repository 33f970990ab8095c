import { unreadCountService } from '../../core/links/UnreadCountService';
import { authMgr } from '../../core/session/authMgr';

const MARK_AS_READ_DELAY_MS = 3000;

const waiting = new Set<string>();

/** Counts what is unread behind an entry as read once its page has been open for a moment. */
export function markReadSoon({ dataset }: HTMLElement): void {
  const installation = authMgr.getInstallation(dataset.installationId ?? '');
  const marker = installation?.unreadMarker ?? authMgr.getMenuItem(dataset.menuItemId ?? '')?.unreadMarker;
  const { ref } = marker ?? {};
  if (!ref || waiting.has(ref)) return;
  waiting.add(ref);
  setTimeout(() => {
    waiting.delete(ref);
    unreadCountService.markRead(ref);
  }, MARK_AS_READ_DELAY_MS);
}
