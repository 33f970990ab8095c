import { parseMarkup } from '../../../core/dom/parseMarkup';
import { Spinner } from '../../../core/dom/Spinner';
import { sanitize, sanitizeURL } from '../../../core/dom/sanitize';
import { vel } from '../../../core/root/vel';
import { decodeURLPart } from '../../../core/util/decodeURLPart';
import { onLoadVideoIframe, playVideo, playVideoIframe } from './playVideo';
import './video.css';

interface ReplaceVideoOptions {
  autoplay?: boolean;
  /** Leaves placeholders alone whose player needs a frame. */
  noFrames?: boolean;
}

/** The cleaned player that a placeholder of stored content holds, without a look of its own; empty without one. */
export function readPlayer(placeholder: Element | null): string {
  const markup = decodeURLPart(placeholder?.getAttribute('data-html') ?? '');
  const player = parseMarkup(sanitize(markup, 'basic', { allowIFrame: true }));
  for (const element of player.querySelectorAll('[class], [style]')) {
    // They could lay it over the button that closes it.
    element.removeAttribute('class');
    element.removeAttribute('style');
  }
  const video = player.querySelector('video');
  // Cleaning takes its picture away.
  const picture = sanitizeURL(parseMarkup(markup).querySelector('video')?.getAttribute('poster'));
  if (picture) video?.setAttribute('poster', picture);
  return video || player.querySelector('iframe') ? player.innerHTML : '';
}

/** Puts the player in the place of a video's placeholder. */
export function replaceVideo(placeholder: HTMLElement, options: ReplaceVideoOptions = {}): void {
  const markup = placeholder.classList.contains('loading') ? '' : readPlayer(placeholder);
  if (!markup) return;
  const box = document.createElement('div');
  box.className = 'video replaced';
  const blocker = document.createElement('div');
  blocker.className = 'blocker';
  blocker.innerHTML = markup;
  box.append(blocker);
  const frame = options.noFrames ? null : blocker.querySelector('iframe');
  const video = blocker.querySelector('video');
  const player = frame ?? video;
  if (!player) return;
  blocker.replaceChildren(player);
  if (frame) showLoadedFrame(frame, box, placeholder, options.autoplay);
  else if (video) {
    if (vel.mobile) video.preload = 'none';
    placeholder.replaceWith(box);
    if (options.autoplay) playVideo(video);
  }
}

/** The placeholder stays until the frame has something to show. */
function showLoadedFrame(
  frame: HTMLIFrameElement,
  box: HTMLElement,
  placeholder: HTMLElement,
  autoplay = false,
): void {
  const drawing = vel.compact ? { width: 1, radius: 3, length: 2, lines: 9 } : {};
  const spinner = new Spinner({ parent: placeholder }, drawing);
  placeholder.classList.add('loading');
  if (autoplay) playVideoIframe(frame);
  box.hidden = true;
  frame.addEventListener(
    'load',
    () => {
      placeholder.remove();
      spinner.hide();
      box.hidden = false;
      onLoadVideoIframe(frame, autoplay);
    },
    { once: true },
  );
  placeholder.before(box);
}
