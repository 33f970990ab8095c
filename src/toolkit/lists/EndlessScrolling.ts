import { zarn } from '../../core/registry/zarn';
import { Mouse } from '../mouse/Mouse';

interface EndlessScrollingOptions {
  /** The list; it has the class "more" while there is more to come. */
  scroller?: HTMLElement | null;
  /** Loads the next page. */
  callback?: () => void;
  hasMore?: () => boolean;
  /** The call under way, if there is one; meanwhile nothing is asked for. */
  getApiCall?: () => unknown;
}

/** So long a list may still be drawing itself. */
const PAUSE_MS = 150;

/** Asks for the next page of a list whenever its end comes into view, by scrolling or because the list is short. */
export class EndlessScrolling {
  private mouse?: Mouse;
  private frame = 0;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly options: EndlessScrollingOptions) {}

  /** Watches the list on; to be called after each page. */
  addScrollHandler(): void {
    const { scroller, hasMore } = this.options;
    if (!scroller || !hasMore) return;
    if (!hasMore()) {
      this._removeScrollHandler();
      return;
    }
    cancelAnimationFrame(this.frame);
    this.frame = requestAnimationFrame(() => {
      // The first page can be there before the dialog that the list goes into.
      if (!scroller.isConnected) return this.addScrollHandler();
      scroller.classList.add('more');
      const mouse = this.watch(findScrollArea(scroller));
      if (mouse.isNearEnd()) this.timer ??= setTimeout(() => this.ask(mouse), PAUSE_MS);
    });
  }

  _removeScrollHandler(): void {
    cancelAnimationFrame(this.frame);
    clearTimeout(this.timer);
    this.timer = undefined;
    this.options.scroller?.classList.remove('more');
    this.mouse?.off('scrollend', this._onScrollEnd);
    this.mouse = undefined;
  }

  readonly _onScrollEnd = (): void => {
    if (!this.timer && !this.options.getApiCall?.()) this.addScrollHandler();
  };

  private watch(area: HTMLElement): Mouse {
    if (this.mouse?.element === area) return this.mouse;
    this.mouse?.off('scrollend', this._onScrollEnd);
    this.mouse = new Mouse(area);
    this.mouse.on('scrollend', this._onScrollEnd);
    return this.mouse;
  }

  private ask(mouse: Mouse): void {
    this.timer = undefined;
    if (mouse.isNearEnd() && this.options.hasMore?.()) this.options.callback?.();
  }
}

/** What scrolls the element: itself, a dialog, the content of a phone's page, or the whole page. */
export function findScrollArea(element: HTMLElement): HTMLElement {
  for (let area: HTMLElement | null = element; area && area !== document.body; area = area.parentElement) {
    if (/auto|scroll/.test(getComputedStyle(area).overflowY)) return area;
  }
  return document.documentElement;
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.widget.EndlessScrolling': typeof EndlessScrolling;
  }
}
zarn.setModule('corvane.ui.widget.EndlessScrolling', EndlessScrolling);
