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

/** A toast: a short message over the page. It shows when it is created; without a message there is none. */
export class Growl {
  element?: HTMLElement;
  private timer?: ReturnType<typeof setTimeout>;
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
    (page?.getWidget?.() ?? page?.widget ?? document.body).append(toast);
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
