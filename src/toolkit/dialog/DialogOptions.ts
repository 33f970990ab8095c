import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';

type DialogType = 'alert' | 'confirm' | 'select';

/** One choice of a "select" dialog: a text or a ready element. */
export interface SelectItem {
  id: string;
  text?: string;
  el?: HTMLElement;
  link?: string;
  classes?: string;
}

/** Runs on the OK button, on a choice, and whenever an "alert" closes; false keeps a choice's link from opening. */
export type PositiveCallback = (event: Event, itemID?: string) => unknown;
/** Runs on the cancel button and when the user dismisses a question or a choice. */
export type NegativeCallback = (event: Event) => unknown;

export interface DialogOptions {
  type?: DialogType;
  headline?: string;
  /** Accessible name, by default the headline. */
  ariaLabel?: string;
  /** Markup, or an element that may still be on its way. */
  content?: string | Node | Promise<Node>;
  /** Further classes of the dialog element. */
  cssClass?: string;
  /** Whether the phone may show the dialog in its own way; only plain texts can be shown so. */
  nativeUI?: boolean;
  /** False leaves closing after a button press to the callbacks. */
  autoHide?: boolean;
  submitByButton?: boolean;
  noAnimations?: boolean;
  preventFocus?: boolean;
  /** It opens while people may be typing, so the focus begins on its text: no key answers by mistake. */
  comesUncalled?: boolean;
  /** While it answers true, every way out but the OK button first asks whether the changes may be discarded. */
  hasChanged?: () => boolean;
  /** What has changed in it is there again after a restart of the client. */
  outlivesRestart?: boolean;
  /** The user can't dismiss the dialog; its buttons still work. */
  preventHide?: boolean;
  onHide?: () => void;
  /** Dismissing an "alert" counts as the negative answer. */
  negativeOnDismiss?: boolean;
  okButton?: boolean;
  okButtonText?: string;
  okButtonClass?: string;
  okButtonLink?: string;
  okButtonLinkTarget?: string;
  cancelButtonText?: string;
  cancelButtonClass?: string;
  cancelButtonLink?: string;
  cancelButtonLinkTarget?: string;
  /** Covers the whole screen and shows the branch's logo. */
  fullCoverWithLogo?: boolean;
  items?: SelectItem[];
}

/** The options with everything that callers may leave out. */
export function completeDialogOptions(options: DialogOptions) {
  const type = options.type ?? 'alert';
  const headline = options.headline ?? '';
  return {
    ...options,
    type,
    headline,
    ariaLabel: options.ariaLabel || headline || i18n.get('dialog.headline.label'),
    content: options.content ?? '',
    nativeUI: options.nativeUI ?? Boolean(vel.native),
    autoHide: options.autoHide !== false,
    okButton: options.okButton !== false,
    okButtonText: options.okButtonText || i18n.get('dialog.ok'),
    okButtonLinkTarget: options.okButtonLinkTarget ?? '_blank',
    cancelButtonText: options.cancelButtonText || i18n.get('dialog.cancel'),
    cancelButtonClass: options.cancelButtonClass ?? (type === 'confirm' ? 'neutral light' : ''),
    cancelButtonLinkTarget: options.cancelButtonLinkTarget ?? '_blank',
  };
}

export type CompleteDialogOptions = ReturnType<typeof completeDialogOptions>;
