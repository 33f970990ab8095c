import { renderToFragment } from '../../core/dom/renderToFragment';
import { NotificationBell, type NotificationBellProps } from './NotificationBell';

/** The bell for menus that are built by hand. Whoever removes it ends it with `unmountNode`. */
export function renderNotificationBell(
  openDropdown?: NotificationBellProps['openDropdown'],
): DocumentFragment {
  return renderToFragment(<NotificationBell openDropdown={openDropdown} />);
}
