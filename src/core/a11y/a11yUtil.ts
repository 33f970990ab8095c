import type { FocusTrap } from 'focus-trap';

/** Numeric codes of the keys that activate a control. */
const KeyCode = { Enter: 13, Space: 32 } as const;

/** What is read of an event, be it the browser's or React's. */
interface TriggerEvent {
  type: string;
  key?: string;
  keyCode?: number;
}

const traps = new Map<HTMLElement, Promise<FocusTrap | undefined>>();
/** The element that was focused before the newest trap began. */
let focusedBefore: HTMLElement | null = null;

/** Makes an element that takes no focus by itself able to get it from code. */
function makeFocusable(element: HTMLElement): HTMLElement {
  if (element.tabIndex < 0 && !element.hasAttribute('tabindex')) element.tabIndex = -1;
  return element;
}

/** Keyboard and screen-reader use: detection, focus, and what assistive technology sees. */
export const a11yUtil = {
  /** Set once a keyboard or a screen reader is used. */
  accessibilityModeEnabled: false,

  /** Selector of the element that takes the focus after the next render, written by whoever causes the render. */
  focusElementSelector: null as string | null,

  /** Class that a slider sets on its container while a touch moves it. */
  touchMovingClass: 'touch-moving',

  /** Whether the event activates a control: a click, or Enter or Space. */
  isTriggerEvent({ type, key, keyCode }: TriggerEvent): boolean {
    if (type === 'click') return true;
    const isActivationKey =
      keyCode === KeyCode.Enter || keyCode === KeyCode.Space || key === 'Enter' || key === ' ';
    return type.startsWith('key') && isActivationKey;
  },

  /** Whether an earlier handler has dealt with the event, so that the caller stops. */
  cancelEventIfPrevented(event: { defaultPrevented: boolean }): boolean {
    return event.defaultPrevented;
  },

  /** Begins to watch for keyboard, pointer and screen-reader use; call it once. */
  setupGlobalListeners(): void {
    const usesKeyboard = () => {
      a11yUtil.accessibilityModeEnabled = true;
      document.body.classList.remove('using-mouse');
    };
    document.addEventListener('keydown', (event) => event.key === 'Tab' && usesKeyboard(), true);
    document.addEventListener('pointerdown', () => document.body.classList.add('using-mouse'), true);
    // Screen readers click without pressing a pointer.
    document.addEventListener(
      'click',
      (event) => event.isTrusted && event.detail === 0 && usesKeyboard(),
      true,
    );
  },

  /** Focuses the element and says whether it took the focus. */
  attemptFocus(element: HTMLElement | null | undefined): boolean {
    element?.focus();
    return Boolean(element) && element?.ownerDocument.activeElement === element;
  },

  /** Focuses the first element inside that takes the focus. */
  focusFirstDescendant(element: HTMLElement): boolean {
    return [...element.querySelectorAll<HTMLElement>('*')].some(a11yUtil.attemptFocus);
  },

  /** Moves the focus of keyboard and screen-reader users to a page's header, as soon as it says something. */
  focusHeader(header: HTMLElement | null | undefined): void {
    if (!header || !a11yUtil.accessibilityModeEnabled) return;
    const focusTitle = () => {
      if (!header.textContent?.trim()) return false;
      a11yUtil.attemptFocus(makeFocusable(header.querySelector<HTMLElement>('h1, h2') ?? header));
      return true;
    };
    if (focusTitle()) return;
    const observer = new MutationObserver(() => focusTitle() && observer.disconnect());
    observer.observe(header, { childList: true, characterData: true, subtree: true });
  },

  /** Focuses what `focusElementSelector` names, else what was focused before a dialog or menu opened. */
  restoreFocusElement(root: ParentNode = document): void {
    const { focusElementSelector } = a11yUtil;
    const element = focusElementSelector
      ? root.querySelector<HTMLElement>(focusElementSelector)
      : focusedBefore;
    if (!element || !root.contains(element)) return;
    a11yUtil.focusElementSelector = null;
    focusedBefore = null;
    a11yUtil.attemptFocus(element);
  },

  /** Keeps the focus inside the element until `untrapFocus`, which gives it back. */
  trapFocus(element: HTMLElement): void {
    if (traps.has(element)) return;
    const { activeElement } = element.ownerDocument;
    focusedBefore = activeElement as HTMLElement | null;
    const trap = import('focus-trap').then(({ createFocusTrap }) => {
      // The trap may have been lifted meanwhile.
      if (traps.get(element) !== trap) return undefined;
      return createFocusTrap(element, {
        initialFocus: () => (element.contains(activeElement) ? (activeElement as HTMLElement) : undefined),
        fallbackFocus: () => makeFocusable(element),
        escapeDeactivates: false,
        allowOutsideClick: true,
      }).activate();
    });
    traps.set(element, trap);
  },

  untrapFocus(element: HTMLElement): void {
    void traps.get(element)?.then((trap) => trap?.deactivate());
    traps.delete(element);
  },

  hideFromScreenreader(element: Element): void {
    element.setAttribute('aria-hidden', 'true');
  },

  showToScreenreader(element: Element): void {
    element.removeAttribute('aria-hidden');
  },
};
