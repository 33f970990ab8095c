import type { PushMessage } from '../../core/bridge/nativeBridge';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { wait } from '../../core/util/common';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { makeWay } from './makeWay';
import { moments } from './moments';

const LAST_MESSAGE = 'notifications_lastPushUid';

const timeSince = (moment: number) => Date.now() - moment;
const toText = (id: PushMessage['notificationID']) => String(id ?? '');

/** Opens the target of a push message if a tap on it has brought the user into the app. */
export async function openPushMessage({ notificationID, link }: PushMessage): Promise<void> {
  const lastID = storageMgr.getItem<string | number>(LAST_MESSAGE);
  storageMgr.setItem(LAST_MESSAGE, notificationID);
  if (toText(lastID) === toText(notificationID)) return;
  if (timeSince(storageMgr.getItem('time_of_last_reload', 0)) < 2000) return;

  // The phone may report the message before it reports the app's return to the screen.
  const arrival = Date.now();
  while (timeSince(moments.lastResume) > 3000 && timeSince(arrival) < 3000) await wait(200);
  if (!moments.isInitialPush || timeSince(moments.lastResume) > 3500) return;

  moments.isInitialPush = false;
  const path = parseInternalLink(null, link);
  if (!path) return;
  navigationMgr.hideNotificationsOverlay();
  if (await makeWay()) navigationMgr.goTo(path);
}
