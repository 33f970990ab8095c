import { domUtil } from '../../core/dom/domUtil';
import { sanitize } from '../../core/dom/sanitize';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import type { GrowlOptions } from '../../core/slots/growlSlot';
import { i18n } from '../../core/texts/i18n';
import { DialogCounter } from '../dialog/DialogCounter';
import { openOverPage } from '../links/openOverPage';
import './toast.css';

const FADING_MS = 300;
const shown = new Set<Growl>();

/** The least time in milliseconds that a message of this many characters needs to be read. */
function getReadingTime(length: number): number {
  if (length > 175) return 12500;
  if (length > 150) return 10000;
  return length > 110 ? 7500 : 0;
}

/** Whether a page of a phone has left the screen, or has begun to. */
const isClosing = (page: HTMLElement) =>
  !page.isConnected || page.style.display === 'none' || page.matches('.overlay:not(.show-overlay)');

/** Moves the toast out of its page as soon as that closes. */
function outlivePage(toast: HTMLElement, page: HTMLElement): MutationObserver {
  const observer = new MutationObserver(() => {
    if (!isClosing(page)) return;
    observer.disconnect();
    // It has come in already.
    toast.style.animation = 'none';
    document.body.append(toast);
  });
  observer.observe(page, { attributeFilter: ['class', 'style'] });
  if (page.parentElement) observer.observe(page.parentElement, { childList: true });
  return observer;
}

/** A toast: a short message over the page. It shows when it is created; without a message there is none. */
export class Growl {
  element?: HTMLElement;
  private timer?: ReturnType<typeof setTimeout>;
  private pageObserver?: MutationObserver;
  private options: GrowlOptions;

  constructor(
    private message?: string | Partial<ApiError> | null,
    options: GrowlOptions = {},
  ) {
    this.options = options;
    if (!message) return;
    if (options.hideExisting !== false) for (const toast of [...shown]) toast.hide();
    this.show();
  }

  /** Fades out what was said about failures. */
  static hideErrors(): void {
    for (const toast of [...shown]) if (toast.element?.classList.contains('error')) toast.hide();
  }

  show(): void {
    const { message, options } = this;
    const isError = typeof message === 'object';
    const text = isError ? i18n.getErrorMessage(message as ApiError) : (message ?? '');
    const type = isError && message?.afterAppResume ? 'warning' : (options.type ?? 'error');
    const isClickable = options.hideOnClick !== false;
    const toast = domUtil.createEl('div', `growl ${type}${isClickable ? ' clickable' : ''}`, sanitize(text), {
      role: 'alert',
      'aria-live': 'assertive',
    });
    const above = [...shown].at(-1)?.element;
    if (above) toast.style.top = `calc(${above.offsetTop + above.offsetHeight}px + var(--space-2))`;
    this.element = toast;
    shown.add(this);
    // A dialog would cover a toast that belongs to the page below it.
    const isOnPage = vel.mobile && !vel.minimalUI && DialogCounter.totalDialogCount === 0;
    const page = isOnPage ? navigationMgr.getPage() : null;
    const holder = page?.getWidget?.() ?? page?.widget;
    (holder ?? document.body).append(toast);
    if (holder) this.pageObserver = outlivePage(toast, holder);
    // Reading the layout makes the change of opacity a transition.
    toast.getBoundingClientRect();
    toast.style.opacity = '1';

    const duration = Math.max(options.duration ?? 5000, getReadingTime(sanitize(text, 'flat').length));
    if (!options.sticky) this.timer = setTimeout(() => this.hide(), duration);
    domUtil.on(toast, 'click', '.legal-link', (event) => openOverPage(event));
    if (isClickable) toast.addEventListener('click', this._onClick);
  }

  /** Fades the toast out and removes it. */
  hide(): void {
    const toast = this.element;
    if (!toast || !shown.delete(this)) return;
    clearTimeout(this.timer);
    toast.style.opacity = '';
    setTimeout(() => {
      this.pageObserver?.disconnect();
      toast.remove();
      this.options.callback?.();
    }, FADING_MS);
  }

  _onClick = (event: Event): void => {
    if (!(event.target as Element).closest('a')) this.hide();
  };
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.Growl': typeof Growl;
  }
}
zarn.setModule('vel.ui.widget.Growl', Growl);
export default Growl;
