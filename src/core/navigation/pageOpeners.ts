import { a11yUtil } from '../a11y/a11yUtil';
import type { NavigationState } from './NavigationState';
import type { PageObject } from './PageObject';

/*
 * A step back in the browser leads keyboard and screen-reader users to where they were on the page. The page has been
 * drawn anew by then, so an element in it is known by the links around it.
 */

interface Opener {
  element: HTMLElement;
  /** The address of the first link in its card or row. */
  link?: string | null;
  /** Its place among what can have the focus there. */
  index: number;
}

const focusable = 'a[href], button, [tabindex]';
/** A long list may take a moment to find its place again. */
const PATIENCE_MS = 2000;
const openers = new Map<string, Opener>();

const itemAround = (element: Element) => element.closest('article, li') ?? element;
const targetsIn = (item: Element) =>
  [item, ...item.querySelectorAll<HTMLElement>(focusable)] as HTMLElement[];

/** Notes what has the focus on the current page, which another one is about to replace. */
export function rememberOpener({ pageURL }: NavigationState): void {
  const element = document.activeElement;
  if (!pageURL || !(element instanceof HTMLElement) || element === document.body) return;
  const targets = targetsIn(itemAround(element));
  const link = targets.find((target) => target.matches('a[href]'))?.getAttribute('href');
  openers.set(pageURL, { element, link, index: targets.indexOf(element) });
}

/** Gives the focus back to what had it when the page was left, unless its user goes on before that is there. */
export function returnToOpener({ pageURL = '' }: NavigationState, { widget }: PageObject): void {
  const opener = openers.get(pageURL);
  if (!opener || !widget || !a11yUtil.accessibilityModeEnabled) return;
  const end = Date.now() + PATIENCE_MS;
  let hasGoneOn = false;
  const goOn = () => {
    hasGoneOn = true;
  };
  for (const type of ['keydown', 'pointerdown'])
    window.addEventListener(type, goOn, { once: true, capture: true });
  const look = () => {
    if (hasGoneOn || !widget.isConnected || Date.now() > end) return;
    const element = findOpener(opener, widget);
    if (element) element.focus({ preventScroll: true });
    else requestAnimationFrame(look);
  };
  look();
}

function findOpener({ element, link, index }: Opener, widget: HTMLElement): HTMLElement | undefined {
  if (element.isConnected) return element;
  const found = link && widget.querySelector(`a[href="${CSS.escape(link)}"]`);
  return found ? targetsIn(itemAround(found))[index] : undefined;
}
