import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { closeOverlay } from '../pages/closeOverlay';
import { MobileHeader, type MobileHeaderProps } from './MobileHeader';

export interface ComponentPageHeaderProps
  extends Omit<MobileHeaderProps, 'onOpenSidebar' | 'onOpenMenu' | 'onOpenAbout' | 'onBack'> {
  asOverlay?: boolean;
  /** Closes the overlay, by default the topmost one; null leaves it without a back button. */
  onBack?: MobileHeaderProps['onBack'] | null;
}

function goBack(): void {
  const page = navigationMgr.getAllOverlays().at(-1);
  if (page) closeOverlay(page);
}

/** The ways to the menus, which `getMenuButtons` has for headers of plain elements. */
function getWaysToMenus(): Partial<MobileHeaderProps> {
  const { openSidebar, openMenu } = navigationMgr;
  const own = vel.isPublic ? { onOpenAbout: () => navigationMgr.goTo('/about') } : { onOpenMenu: openMenu };
  return { onOpenSidebar: openSidebar, ...own };
}

/** The header of a page, with the way to the menus, or of an overlay, with the way back. */
export function ComponentPageHeader({ asOverlay, onBack, ...props }: ComponentPageHeaderProps) {
  const ways = asOverlay ? { onBack: onBack === null ? undefined : (onBack ?? goBack) } : getWaysToMenus();
  return <MobileHeader withLogo={!asOverlay} {...ways} {...props} />;
}
