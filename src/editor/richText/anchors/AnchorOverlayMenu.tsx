/*
 * Renders a button for each entry of `operations`, with the operation's name in a data attribute.
 * The buttons have no click handlers, so whoever shows them has to read that attribute.
 */
import { Link } from 'lucide-react';
import { i18n } from '../../../core/texts/i18n';
import { SvgIcons } from '../../../toolkit/icons/svg/SvgIcons';

export const anchorMenuClass = 'anchor-overlay-menu-wrapper';

/**
 * A further key adds a button and widens `AnchorOperation`; its title text needs the same key.
 */
const operations = {
  copy: <Link size={18} aria-hidden />,
  edit: <SvgIcons.Edit aria-hidden />,
  delete: <SvgIcons.Delete aria-hidden />,
};
export type AnchorOperation = keyof typeof operations;

/** What can be done with an anchor, drawn over the text. */
export function AnchorOverlayMenu() {
  return Object.entries(operations).map(([operation, icon]) => (
    <button
      key={operation}
      type="button"
      className={`${anchorMenuClass}-${operation}-button`}
      data-anchor-operation={operation}
      title={i18n.get(`editor.field.rich-text.plugin.anchor.menu.${operation}`)}
    >
      {icon}
    </button>
  ));
}
