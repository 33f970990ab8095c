import { wait } from '../../core/util/common';

const players = '.video.replaced iframe, .video.replaced video';
const embeddedVideo = /youtube(-nocookie)?\.com\/embed\//;

/** Stops videos that would play on while the app is out of sight: a player starts anew when it returns to the page. */
export function stopVideos(): void {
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
