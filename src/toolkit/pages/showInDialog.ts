import type { PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import type { Dialog } from '../dialog/Dialog';
import type { DialogOptions } from '../dialog/DialogOptions';

/** A dialog takes this long to disappear. */
const CLOSING_MS = 300;

/** Shows a page's element in a dialog and disposes the page with it; nothing comes of it when the page has gone by then. */
export async function showInDialog(page: PageObject, options: DialogOptions): Promise<Dialog | undefined> {
  const { widget } = page;
  const PageDialog = await zarn.load('vel.ui.widget.Dialog');
  if (!widget || page.widget !== widget) return undefined;
  return new PageDialog({
    headline: page.title,
    content: widget,
    nativeUI: false,
    hasChanged: () => page.hasChanged?.() ?? false,
    ...options,
    onHide() {
      options.onHide?.();
      setTimeout(() => page.widget === widget && page.dispose?.(), CLOSING_MS);
    },
  });
}
