import { sanitize } from '../../core/dom/sanitize';
import { getRuntime } from '../../core/slots/runtimeSlot';
import type { CompleteDialogOptions } from './DialogOptions';

/** Whether the phone's own dialog can hold all that the options ask for: two texts and plain buttons. */
export function canAskNatively(options: CompleteDialogOptions): boolean {
  const hasLink = options.okButtonLink || options.cancelButtonLink;
  const isPlain = typeof options.content === 'string' && options.okButton && !hasLink;
  return options.nativeUI && options.type !== 'select' && options.autoHide && isPlain && !options.preventHide;
}

/** Asks through the phone's own dialog and tells whether the answer was positive. */
export async function askNatively(options: CompleteDialogOptions): Promise<boolean> {
  const title = options.headline;
  const message = sanitize(String(options.content).replace(/<br\s*\/?>/gi, '\n'), 'flat');
  if (options.type === 'confirm') {
    const { okButtonText: confirmButtonTitle, cancelButtonText: cancelButtonTitle } = options;
    return getRuntime().confirm({ title, message, confirmButtonTitle, cancelButtonTitle });
  }
  await getRuntime().alert({ title, message });
  return true;
}
