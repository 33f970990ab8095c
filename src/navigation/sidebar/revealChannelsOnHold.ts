import { domUtil } from '../../core/dom/domUtil';

/** Milliseconds that a finger rests on a news page until it shows its channels. */
const HOLD_MS = 500;

/** Lets a finger that rests on a news page show its channels without opening it. */
export function revealChannelsOnHold(sidebar: HTMLElement): void {
  const selector = '.with-channels-when-selected';
  let revealed: HTMLElement | null = null;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasFired = false;

  domUtil.on(sidebar, 'touchstart', selector, (_, entry) => {
    if (entry.matches('.selected, .channel-selected')) return;
    timer = setTimeout(() => {
      hasFired = true;
      revealed?.classList.remove('channel-selected');
      entry.classList.add('channel-selected');
      revealed = entry;
    }, HOLD_MS);
  });
  domUtil.on(sidebar, 'touchmove touchend touchcancel', selector, (event) => {
    clearTimeout(timer);
    if (!hasFired) return;
    hasFired = false;
    // The release would otherwise open the page.
    event.preventDefault();
    event.stopPropagation();
  });
}
