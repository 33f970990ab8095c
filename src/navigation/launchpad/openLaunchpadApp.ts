import type { MouseEvent } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { ActivityTracker } from '../../core/tracking/ActivityTracker';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { openOverPage } from '../../toolkit/links/openOverPage';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import type { LaunchpadApp } from './LaunchpadApp';

/** Follows a click on an app: inside the client, in a view of the phone app, or in a new window. */
export function openLaunchpadApp(event: MouseEvent<HTMLAnchorElement>, app: LaunchpadApp): void {
  ActivityTracker.trackActivity(ActivityTracker.EVENTS.CLICK_LAUNCHPAD_APP, { app: app.id });
  // The page around the apps would follow the link in its own way.
  event.stopPropagation();
  if (opensElsewhere(event)) return;
  event.currentTarget.closest<HTMLElement>('[popover]')?.hidePopover();
  const path = parseInternalLink(event.currentTarget);
  if (path && !app.enforceNewWindow) {
    event.preventDefault();
    navigationMgr.goTo(path);
    return;
  }
  openOverPage(event, { inWindow: app.enforceNewWindow });
}
