import { bridge } from '../../core/bridge/bridge';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { wait } from '../../core/util/common';
import { addAppPauseListener, addAppResumeListener } from '../start/appFunctions';
import { beginVisit } from './moments';
import { leaveFormerChannels } from './pushChannel';

function onResumed(): void {
  vel.appState = 'active';
  beginVisit();
  if (vel.native === 'ios') clearBadge();
  void leaveFormerChannels();
  const plugin = navigationMgr.isPageShown('plugin');
  if (plugin) plugin.iframe?.contentWindow?.postMessage('appResumed', '*');
}

function onPaused(): void {
  vel.appState = 'paused';
  if (vel.native === 'android') stopVideos();
}

/** Tells the client whenever the app comes to the screen or leaves it. */
export function followVisibility(): void {
  addAppResumeListener(onResumed);
  addAppPauseListener(onPaused);
}

const players = '.video.replaced iframe, .video.replaced video';
const embeddedVideo = /youtube(-nocookie)?\.com\/embed\//;

/** Stops videos that would play on while the app is out of sight: a player starts anew when it returns to the page. */
function stopVideos(): void {
  for (const player of document.querySelectorAll<HTMLIFrameElement | HTMLVideoElement>(players)) {
    if (player instanceof HTMLVideoElement || embeddedVideo.test(player.src)) void takeOut(player);
  }
}

async function takeOut(player: Element): Promise<void> {
  const { parentElement } = player;
  player.remove();
  await wait(10);
  parentElement?.append(player);
}

/** Takes the number of unread messages off the app's icon. */
export function clearBadge(): void {
  bridge.setBadgeNumber(0).catch((error) => console.warn('The badge could not be cleared', error));
}
