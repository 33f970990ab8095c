/*
 * Builds a button with an icon and a text, and passes its clicks to the caller, who also has to
 * put it on the page.
 */
import { domUtil } from '../../core/dom/domUtil';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';

/** The invitation to write the first comment. */
export function createFirstCommentButton(onClick: () => void): HTMLElement {
  const button = domUtil.createEl('button', 'comments-bethefirst light', null, { type: 'button' });
  const icon = domUtil.createEl('span', 'vel-icon', null, { 'aria-hidden': 'true' }, button);
  icon.textContent = IconGlyph.commentBubble;
  // Appended, as setting textContent here would remove the icon.
  button.append(i18n.get('post.comments.bethefirst'));
  button.addEventListener('click', onClick);
  return button;
}
