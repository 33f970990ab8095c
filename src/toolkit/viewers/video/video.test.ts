/*
 * Runs the play buttons, the dialog and the replacement in place against a DOM, with player markup
 * encoded as the placeholders carry it. Each test fills a fresh box, while the open dialogs are
 * shared through `vel._dialogs`. They are hidden after each test, since several tests count them
 * or take the first.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { vel } from '../../../core/root/vel';
import { replaceVideo } from './replaceVideo';
import { VideoElementHandler } from './VideoElementHandler';

const player = '<video poster="/tour.webp"><source type="video/mp4"></video>';
/**
 * The query checks that an existing parameter survives, the handler attribute that cleaning
 * removes it.
 */
const frame = '<iframe src="https://player.example/7?a=1" onload="alert(1)"></iframe>';
/**
 * Encoded because `readPlayer` decodes the attribute; the quotes in raw markup would also end it
 * early.
 */
const placeholder = (markup: string, classes = '') =>
  `<div class="video ${classes}" data-url="/tour.mp4" data-html="${encodeURIComponent(markup)}"><i class="blocker"></i></div>`;

let box: HTMLElement;
const fill = (markup: string) => {
  box.innerHTML = markup;
  return box.firstElementChild as HTMLElement;
};

beforeEach(() => {
  box = document.body.appendChild(document.createElement('div'));
  // `playVideo` calls `catch` on the result, so the stub has to return a promise.
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
  vi.spyOn(window, 'scrollTo').mockReturnValue();
});
afterEach(() => {
  for (const dialog of Object.values(vel._dialogs)) dialog.hide();
  box.remove();
});

test('gives videos one play button each, later ones too, until it is disposed', async () => {
  fill(placeholder(player));
  const handler = new VideoElementHandler(box);
  box.insertAdjacentHTML('beforeend', placeholder(player));
  // Observers report only after the current code has finished, so the second button has to be
  // waited for. Exactly two also shows that the observer's reaction to the buttons themselves adds
  // none.
  await vi.waitFor(() => expect(box.querySelectorAll('.blocker > button')).toHaveLength(2));
  handler.dispose();
  // The button outlives the handler, but its click no longer reaches `openVideo`.
  box.querySelector('button')?.click();
  expect(Object.keys(vel._dialogs)).toHaveLength(0);
});

// The source has no address of its own and gets the one in `data-url`. The frame keeps `a=1` and
// gains `autoplay=1`; the selector `iframe.vimeo` shows that the site's class was copied from the
// placeholder.
test.each([
  ['a video', player, 'source', '/tour.mp4'],
  ['a frame', frame, 'iframe.vimeo', 'https://player.example/7?a=1&autoplay=1'],
])('plays %s in a dialog', (_, markup, selector, address) => {
  fill(placeholder(markup, 'vimeo'));
  new VideoElementHandler(box);
  box.querySelector('button')?.click();
  const [dialog] = Object.values(vel._dialogs);
  expect(dialog.widget.querySelector(selector)?.getAttribute('src')).toBe(address);
  expect(dialog.widget.querySelector('[onload]')).toBeNull();
  // Without a video the optional chain yields undefined, not null, hence the expected value for
  // the frame.
  expect(dialog.widget.querySelector('video')?.getAttribute('poster')).toBe(
    selector === 'source' ? '/tour.webp' : undefined,
  );
});

test('a placeholder without a player, or with a broken one, offers and opens nothing', () => {
  // The last percent sequence is cut short, so the text can't be decoded; it has to count as
  // having no player.
  const broken = '<div class="video" data-html="%E0%A4%A"><i class="blocker"></i></div>';
  box.innerHTML = `<div class="video"><i class="blocker"></i></div>${broken}${placeholder('<p>Gone</p>')}`;
  new VideoElementHandler(box);
  expect(box.querySelector('button')).toBeNull();
  // Clicks the placeholders themselves, as there is no button to click; `openVideo` accepts them
  // too.
  for (const video of box.querySelectorAll<HTMLElement>('.video')) video.click();
  expect(Object.keys(vel._dialogs)).toHaveLength(0);
});

test('puts a player in the place of its placeholder, a frame once it has loaded', () => {
  replaceVideo(fill(placeholder(player)), { autoplay: true });
  expect(box.querySelector('.video.replaced > .blocker > video')).not.toBeNull();

  const waiting = fill(placeholder(frame));
  replaceVideo(waiting, { noFrames: true });
  // Still the placeholder alone, since its player needs a frame and frames were ruled out.
  expect(box.children).toHaveLength(1);
  replaceVideo(waiting);
  // The first call marked the placeholder as loading, so this one returns early and no second
  // frame appears.
  replaceVideo(waiting);
  const replaced = box.querySelector<HTMLElement>('.replaced');
  expect([box.querySelectorAll('iframe').length, replaced?.hidden]).toEqual([1, true]);
  // Fired by hand to end the waiting: the placeholder goes and the hidden box shows.
  replaced?.querySelector('iframe')?.dispatchEvent(new Event('load'));
  expect([waiting.isConnected, replaced?.hidden]).toEqual([false, false]);
});
