/*
 * Settles title and buttons for a header of plain elements before it is drawn. The first button is
 * completed to a back button, then dropped on desktops, merged with the title on Android or kept
 * as it is. The caller's options are not changed; adjusted buttons are copies.
 */
import { appEnvironment } from '../../core/environment/appEnvironment';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import type { HeaderButton, HeaderButtonElement, HeaderOptions, HeaderTitleOptions } from './HeaderOptions';

/** A button with the page's title in it, as Android shows it. */
export interface ArrangedButton extends HeaderButton {
  icon?: string;
  subtitle?: string | null;
}

interface ArrangedHeader {
  title?: HeaderTitleOptions | null;
  buttons: (ArrangedButton | HeaderButtonElement)[];
  hasLeftButton: boolean;
}

/** What stands where in a header of plain elements, on this device. */
export function arrangeHeader(options: HeaderOptions): ArrangedHeader {
  const { title, buttons: [first, ...others] = [] } = options;
  const following = others.filter((button) => button !== null);
  // A missing first button and null both end here, without a back button.
  if (!first) return { title, buttons: following, hasLeftButton: following.some(isLeft) };

  const back = first instanceof HTMLElement ? first : completeBackButton(first);
  const buttons = [back, ...following];
  const hasLeftButton = buttons.some(isLeft);
  // Only the exact type "back" is treated as one; "left custom", for instance, stays an ordinary
  // button on every device.
  if (back instanceof HTMLElement || back.type !== 'back') return { title, buttons, hasLeftButton };
  // Browsers on desktops have their own.
  if (!vel.mobile) return { title, buttons: following, hasLeftButton };
  if (!title || !appEnvironment.isAndroid) return { title, buttons, hasLeftButton };

  const isApart = title.dom || ['search-header', 'dropdown-title-header'].includes(options.type ?? '');
  // The title moves into the button, so null keeps it from appearing twice.
  return {
    title: isApart ? title : null,
    buttons: [withTitle(back, title, options), ...following],
    hasLeftButton,
  };
}

/**
 * The label follows the text: `{ text: 'Close' }` becomes a back button that is also announced as
 * "Close".
 */
function completeBackButton({ type = 'back', text = i18n.get('back'), label = text, ...rest }: HeaderButton) {
  return { type, text, label, ...rest };
}

function withTitle(
  back: HeaderButton,
  { icon, text = '' }: HeaderTitleOptions,
  { type, subtitle }: HeaderOptions,
): ArrangedButton {
  if (type === 'header-editor') return { ...back, subtitle };
  if (type === 'dropdown-title-header') return { ...back, text: '' };
  // "News" replaces the visible text, but `label` still names the way back.
  return { ...back, icon, text, subtitle };
}

function isLeft(button: HeaderButton | HTMLElement): boolean {
  // A ready element may carry the class itself or on something inside it.
  if (!(button instanceof HTMLElement)) return Boolean(button.type?.includes('left'));
  return button.classList.contains('left') || button.querySelector('.left') !== null;
}
