import { bridge } from '../../../core/bridge/bridge';
import { domUtil } from '../../../core/dom/domUtil';
import { vel } from '../../../core/root/vel';

/** Starts a video. */
export function playVideo(video: HTMLVideoElement): void {
  // Browsers may refuse until the user has touched the page; the controls are there for that.
  video.play().catch((error) => console.info('The video waits for its user', error));
}

/** Makes the player in a frame start as soon as it has loaded. */
export function playVideoIframe(frame: HTMLIFrameElement): void {
  const source = frame.getAttribute('src');
  if (!source || !URL.canParse(source, window.location.href)) return;
  const address = new URL(source, window.location.href);
  address.searchParams.set('autoplay', '1');
  // Without it, this player takes no commands.
  if (frame.classList.contains('youtube')) address.searchParams.set('enablejsapi', '1');
  frame.allow = 'autoplay; fullscreen; picture-in-picture';
  frame.src = address.href;
}

/** In the phone app, starts the player that has loaded in a frame, and lets the phone turn while it fills the screen. */
export function onLoadVideoIframe(frame: HTMLIFrameElement, autoplay = false): void {
  if (!vel.native) return;
  if (autoplay) {
    const isYouTube = frame.classList.contains('youtube');
    const command = isYouTube ? { event: 'command', func: 'playVideo' } : { method: 'play' };
    frame.contentWindow?.postMessage(JSON.stringify(command), '*');
  }
  // Players of other sites keep their document to themselves.
  const player = frame.contentDocument;
  if (vel.native !== 'android' || !player) return;
  domUtil.createEl('style', null, ':focus{outline:0;}', null, player.head);
  if (!vel.compact) return;
  domUtil.on(player, 'fullscreenchange webkitfullscreenchange', 'html', (event) => {
    if ((event.target as Element).tagName === 'IFRAME') return;
    void (player.fullscreenElement ? bridge.allowAnyOrientation() : bridge.forcePortrait());
  });
}
