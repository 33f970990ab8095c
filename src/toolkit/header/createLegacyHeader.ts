/*
 * Builds a page header element from its options. arrangeHeader settles the title and buttons, the
 * create functions turn them into elements, and logo and badges are added afterwards. That order
 * matters: placeLogo and the badge functions find their places by querying the header for buttons
 * that must already be in it.
 */
import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { scrollToPageTop } from '../links/pageScrolling';
import { arrangeHeader } from './arrangeHeader';
import { updateUnreadBadge, updateUpdateBadge } from './badges';
import { createBackButton, createButton } from './createButton';
import { createTitle } from './createTitle';
import type { HeaderOptions } from './HeaderOptions';
import { hasNewHeader } from './hasNewHeader';
import { placeLogo } from './placeLogo';

/** A page header of plain elements. */
export function createLegacyHeader(options: HeaderOptions): HTMLElement {
  const { type, subtitle, withLogo, asOverlay, parent } = options;
  const { title, buttons, hasLeftButton } = arrangeHeader(options);
  const isRework = hasNewHeader();
  const header = domUtil.createEl('header', `page-header ${type ?? ''}`.trim());
  header.classList.toggle('with-subtitle', Boolean(subtitle));
  header.classList.toggle('legacy-header-migration', isRework);
  header.classList.toggle('title-first', appEnvironment.isAndroid);

  if (title) header.append(createTitle(title, options));
  for (const button of buttons) {
    if (button instanceof HTMLElement) header.append(button);
    else if (isRework && appEnvironment.isAndroid && button.type === 'back') {
      // Prepending puts the back button before a title that was appended above. Its class "back"
      // is what placeLogo looks for on Android.
      header.prepend(createBackButton(button, Boolean(asOverlay)));
    } else header.append(createButton(button));
  }
  const logoCounts = withLogo && !hasLeftButton && placeLogo(header);
  // The logo counts only where placeLogo ran and returned true, which it never does on Android:
  // two buttons and a counted logo give "buttons-3".
  if (vel.mobile) header.classList.add(`buttons-${buttons.length + (logoCounts ? 1 : 0)}`);

  parent?.append(header);
  if (appEnvironment.isIOS && !vel.native) header.addEventListener('click', scrollToPageTop);
  // An overlay has no way to the menu, where the news are.
  if (!asOverlay) updateUnreadBadge(header);
  updateUpdateBadge(header);
  return header;
}
