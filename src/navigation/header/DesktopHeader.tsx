import { type ComponentType, lazy, Suspense } from 'react';
import { ignoreMissing } from '../../core/navigation/ignoreMissing';
import { zarn } from '../../core/registry/zarn';
import { isLaunchpadEnabled, isNotificationCenterEnabled } from '../../core/session/enabledFeatures';
import { useTranslate } from '../../core/slots/i18nSlot';
import './desktopHeader.css';

/** A part of the header whose code comes later. The header does without one that doesn't come. */
const region = <Props extends object>(load: () => Promise<ComponentType<Props>>) =>
  lazy(async (): Promise<{ default: ComponentType<Props> }> => {
    const Region = await load().catch(ignoreMissing);
    return { default: Region ?? (() => null) };
  });

const AppSearch = region(() => zarn.load('AppSearch'));
const Quicklinks = region(() => import('../quickLinks/DesktopQuicklinks').then((m) => m.DesktopQuicklinks));
const HeaderLaunchpad = region(() => import('./HeaderLaunchpad').then((m) => m.HeaderLaunchpad));
const Notifications = region(() =>
  import('./NotificationCenterDropdown').then((m) => m.NotificationCenterDropdown),
);
const UserMenu = region(() => import('./UserSettingsMenu').then((m) => m.UserSettingsMenu));

interface DesktopHeaderProps {
  /** Visitors of the public area have only the search. */
  loggedIn: boolean;
  /** The older header has no quick links, and brings its user menu itself. */
  isLegacy?: boolean;
}

/** What stands beside the title of every page on desktops; each part appears as soon as it is there. */
export function DesktopHeader({ loggedIn, isLegacy }: DesktopHeaderProps) {
  const translate = useTranslate();
  return (
    <>
      <Suspense>
        <AppSearch placeholder={translate('search.placeholder', translate('app.title'))} height={32} />
      </Suspense>
      <Suspense>{loggedIn && !isLegacy && <Quicklinks />}</Suspense>
      <Suspense>{loggedIn && isLaunchpadEnabled() && <HeaderLaunchpad />}</Suspense>
      <Suspense>{loggedIn && isNotificationCenterEnabled() && <Notifications />}</Suspense>
      <Suspense>{loggedIn && !isLegacy && <UserMenu />}</Suspense>
    </>
  );
}
