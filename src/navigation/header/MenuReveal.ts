import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { guardNewScreen } from '../../core/dom/doubleClicks';
import { addPanel } from '../../core/navigation/layers';
import { vel } from '../../core/root/vel';
import { followArrowKeys } from './followArrowKeys';

/** Milliseconds that the closing takes; styles animate it. */
const CLOSING_MS = 150;

/** Shows and hides a menu. Any click closes it, and so does Escape, which leads back to the button. */
export class MenuReveal {
  /** Clicks here close the menu; on phones the menu itself covers the screen. */
  private readonly surroundings: HTMLElement;
  private removePanel?: () => void;

  constructor(
    private readonly element: HTMLElement,
    private readonly button?: HTMLElement | null,
  ) {
    this.surroundings = vel.mobile ? element : document.body;
    button?.setAttribute('aria-haspopup', 'menu');
    button?.setAttribute('aria-expanded', 'false');
    for (const place of [element, button]) place?.addEventListener('keydown', this.onKey);
    element.addEventListener('focusout', ({ relatedTarget }) => {
      if (relatedTarget && !element.contains(relatedTarget as Node)) this.close();
    });
  }

  /** Does nothing while the menu is open or still closing. */
  open(event?: Event): void {
    const { element } = this;
    if (element.style.display) return;
    // The click that opens the menu must not close it.
    event?.stopPropagation();
    element.style.display = 'block';
    guardNewScreen();
    // Makes the browser lay the menu out, for the transition needs a state to start from.
    element.getBoundingClientRect();
    element.classList.add('open');
    this.button?.setAttribute('aria-expanded', 'true');
    this.removePanel = addPanel(() => {
      this.close();
      this.button?.focus();
    });
    domUtil.on(this.surroundings, 'click', null, this.close);
    if (a11yUtil.accessibilityModeEnabled) element.querySelector('a')?.focus();
  }

  readonly close = (): void => {
    const { element } = this;
    if (!element.classList.contains('open')) return;
    element.classList.remove('open');
    this.button?.setAttribute('aria-expanded', 'false');
    this.removePanel?.();
    domUtil.off(this.surroundings, this.close);
    setTimeout(() => {
      element.style.display = '';
    }, CLOSING_MS);
  };

  private readonly onKey = (event: KeyboardEvent) => {
    if (this.element.classList.contains('open')) followArrowKeys(event, this.element);
  };
}
