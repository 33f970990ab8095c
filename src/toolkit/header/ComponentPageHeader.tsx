import { navigationMgr } from '../../core/navigation/navigationMgr';
import { closeOverlay } from '../pages/closeOverlay';
import { MobileHeader, type MobileHeaderProps } from './MobileHeader';

export interface ComponentPageHeaderProps
  extends Omit<MobileHeaderProps, 'onOpenSidebar' | 'onOpenMenu' | 'onBack'> {
  asOverlay?: boolean;
  /** Closes the overlay, by default the topmost one; null leaves it without a back button. */
  onBack?: MobileHeaderProps['onBack'] | null;
}

function goBack(): void {
  const page = navigationMgr.getAllOverlays().at(-1);
  if (page) closeOverlay(page);
}

/** The header of a page, with the way to the menus, or of an overlay, with the way back. */
export function ComponentPageHeader({ asOverlay, onBack, ...props }: ComponentPageHeaderProps) {
  const ways = asOverlay
    ? { onBack: onBack === null ? undefined : (onBack ?? goBack) }
    : { onOpenSidebar: navigationMgr.openSidebar, onOpenMenu: navigationMgr.openMenu };
  return <MobileHeader withLogo={!asOverlay} {...ways} {...props} />;
}
