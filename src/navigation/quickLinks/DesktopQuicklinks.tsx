/*
 * Shows the header's shortcuts from a shared store. The component subscribes to the store, asks it
 * to load after mounting, and renders again when a new list is announced.
 */
import { useEffect, useSyncExternalStore } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { NavigationItem } from '../megaMenu/NavigationItem';
import { onMenuItemClick } from '../menu/followMenuClick';
import { quicklinksStore } from './QuicklinksStore';
import './quicklinks.css';

/**
 * Both functions live outside the component, so their identity stays the same and React doesn't
 * subscribe anew with each render.
 */
const follow = (onChange: () => void) => quicklinksStore.on('quicklinksChanged', onChange);
const read = () => quicklinksStore.getQuicklinks();

/** The pages that the branch has put into the header, as a row of icons. */
export function DesktopQuicklinks() {
  const translate = useTranslate();
  const quicklinks = useSyncExternalStore(follow, read);
  useEffect(() => void quicklinksStore.fetchQuicklinks(), []);
  // Covers the time before the first answer as well as an empty list.
  if (!quicklinks?.length) return null;
  return (
    <nav className="quicklinks" aria-label={translate('quicklinks.title')}>
      {quicklinks.map((item) => (
        <NavigationItem key={item.id} item={item} renderLabel={false} onClick={onMenuItemClick} />
      ))}
    </nav>
  );
}
