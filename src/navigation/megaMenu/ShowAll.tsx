import type { MouseEvent } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { getMenuItemLinkProps } from '../menu/getMenuItemLinkProps';
import type { MenuItem } from '../menu/MenuItem';

/** Leads to the page of a folder that holds more than there is room for. */
export function ShowAll({ folder, onClick }: { folder: MenuItem; onClick: (event: MouseEvent) => void }) {
  const translate = useTranslate();
  const { attrs } = getMenuItemLinkProps(folder);
  return (
    <a {...attrs} href={attrs.href} className="mega-menu-show-all" onClick={onClick}>
      {translate('menu.showall')}
    </a>
  );
}
