import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { addAppPauseListener, addAppResumeListener } from '../start/appFunctions';
import { clearBadge } from './clearBadge';
import { beginVisit } from './moments';
import { leaveFormerChannels } from './pushChannel';
import { stopVideos } from './stopVideos';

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
