import { useTranslate } from '../../core/slots/i18nSlot';
import { IconButton } from '../../toolkit/icons/IconButton';

/** Leads through the pages of the bar; after the last one comes the first. */
export function MegaMenuPaging({ onTurn }: { onTurn: (step: 1 | -1) => void }) {
  const translate = useTranslate();
  return (
    <div className="mega-menu-paging">
      <IconButton name="leftArrow" label={translate('megaMenu.previous')} onClick={() => onTurn(-1)} />
      <IconButton name="rightArrow" label={translate('megaMenu.next')} onClick={() => onTurn(1)} />
    </div>
  );
}
