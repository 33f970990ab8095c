import type { FocusTrap } from 'focus-trap';
import { unmountNode } from '../../core/dom/unmountNode';
import { closeDialog } from '../../core/navigation/discardQuestion';
import { closeTopLayer, getTopDialog } from '../../core/navigation/layers';
import { zarn } from '../../core/registry/zarn';
import type { OpenDialog } from '../../core/root/vel';
import { createDialogElement } from './createDialogElement';
import { createDialogTrap } from './createDialogTrap';
import { DialogCounter } from './DialogCounter';
import {
  type CompleteDialogOptions,
  completeDialogOptions,
  type DialogOptions,
  type NegativeCallback,
  type PositiveCallback,
} from './DialogOptions';
import './dialog.css';
import { keepWheelInside } from './keepWheelInside';
import { askNatively, canAskNatively } from './nativeDialog';
import { centerDialogs, openDialog } from './openDialogs';
import { returnFocus } from './returnFocus';

/** Time that the closing animation takes; pages that live in a dialog are kept for 300 ms. */
const CLOSING_MS = 250;

/** A dialog of the hand-built pages: a message, a question or a list of choices. It opens when it is created. */
export class Dialog implements OpenDialog {
  readonly widget: HTMLElement;
  readonly _inner: HTMLElement;
  readonly options: CompleteDialogOptions & {
    positive?: PositiveCallback;
    negative?: NegativeCallback;
    events: { onResize: () => void; onWheel: (event: WheelEvent) => void };
  };
  private readonly opener = document.activeElement;
  private trap?: FocusTrap;
  private leave?: () => void;
  /** Texts and pictures arrive later than the dialog. */
  private readonly growth = new ResizeObserver(() => this.recalcPos());
  private isOpen = true;
  private isAnswered = false;

  constructor(options: DialogOptions = {}, positive?: PositiveCallback, negative?: NegativeCallback) {
    this.options = {
      ...completeDialogOptions(options),
      positive,
      negative,
      events: {
        onResize: () => this.recalcPos(),
        onWheel: (event) => getTopDialog() === this && keepWheelInside(event),
      },
    };
    const { widget, inner } = createDialogElement(this.options);
    this.widget = widget;
    this._inner = inner;
    if (canAskNatively(this.options)) this.askNatively();
    else this.show();
  }

  /** Closes the dialog. */
  hide(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    this.removeFromPage();
    this.options.onHide?.();
    if (this.options.type === 'alert' && !this.isAnswered) this.answer(this.options.positive);
  }

  /** Closes the dialog as its user does who gives no answer; unsaved changes are asked about first. */
  cancel(): void {
    const { type, negative, negativeOnDismiss, preventHide } = this.options;
    if (preventHide || !this.isOpen) return;
    closeDialog(this, () => {
      if (type !== 'alert' || negativeOnDismiss) this.answer(negative, undefined, true);
      else this.hide();
    });
  }

  /** Confirms; a choice names its item. */
  _positive(event = new Event('click'), itemID?: string): void {
    const { positive } = this.options;
    const choose = positive && (() => positive(event, itemID));
    if (this.answer(choose, event) === false) event.preventDefault();
  }

  /** Puts the box in the middle again. */
  recalcPos(): void {
    centerDialogs([this]);
  }

  /** Keeps the keyboard inside. */
  trapFocus(): void {
    this.trap?.unpause();
  }

  /** Lets the keyboard leave, for something that opens above. */
  untrapFocus(): void {
    this.trap?.pause();
  }

  /** Closing comes first, so that the callback finds the page as it was before. */
  private answer(
    callback: ((event: Event) => unknown) | undefined,
    event = new Event('click'),
    closes = this.options.autoHide || !callback,
  ): unknown {
    this.isAnswered = true;
    if (closes) this.hide();
    return callback?.(event);
  }

  private askNatively(): void {
    const answered = (isPositive: boolean) => {
      if (this.isOpen) this.answer(isPositive ? this.options.positive : this.options.negative);
    };
    void askNatively(this.options).then(answered, () => this.show());
  }

  private show(): void {
    const { events } = this.options;
    this.leave = openDialog(this);
    if (DialogCounter.modalCount > 0) this.widget.classList.add('above-modal');
    document.body.append(this.widget);
    this.recalcPos();
    this.growth.observe(this._inner);
    window.addEventListener('resize', events.onResize);
    window.addEventListener('wheel', events.onWheel, { passive: false });
    this.widget.addEventListener('click', (event) => this.onClick(event));
    this.widget.addEventListener('keydown', (event) => {
      if (event.key !== 'Escape') return;
      event.stopPropagation();
      closeTopLayer();
    });
    this.trap = createDialogTrap(this.widget, this.options);
  }

  private removeFromPage(): void {
    const { events, noAnimations } = this.options;
    this.growth.disconnect();
    window.removeEventListener('resize', events.onResize);
    window.removeEventListener('wheel', events.onWheel);
    this.trap?.deactivate({ returnFocus: false });
    this.leave?.();
    // A click beside a dialog takes the focus from it.
    const next = this.opener === document.body ? getTopDialog()?._inner : this.opener;
    if (next instanceof HTMLElement) returnFocus(next);
    const remove = () => {
      this.widget.remove();
      // Components of the content would go on listening to the document.
      unmountNode(this.widget);
    };
    if (noAnimations) {
      remove();
      return;
    }
    this.widget.classList.add('closing');
    this.widget.inert = true;
    setTimeout(remove, CLOSING_MS);
  }

  private onClick(event: MouseEvent): void {
    const target = event.target as Element;
    const item = target.closest('[select-item-id]');
    if (target.closest('.ok-button')) this._positive(event);
    else if (target.closest('.cancel-button'))
      closeDialog(this, () => this.answer(this.options.negative, event));
    else if (item) this._positive(event, item.getAttribute('select-item-id') ?? undefined);
    // A question wants an answer; the others also close by a click beside them.
    else if (target === this.widget && this.options.type !== 'confirm') this.cancel();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.Dialog': typeof Dialog;
  }
}
zarn.setModule('vel.ui.widget.Dialog', Dialog);
export default Dialog;
