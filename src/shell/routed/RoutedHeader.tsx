import { useContext, useLayoutEffect, useSyncExternalStore } from 'react';
import { createPortal } from 'react-dom';
import { sanitize } from '../../core/dom/sanitize';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { shouldShowUnreadBadge } from '../../toolkit/header/badges';
import { ComponentPageHeader, type ComponentPageHeaderProps } from '../../toolkit/header/ComponentPageHeader';
import { PageContext } from '../../toolkit/pages/PageContext';

const followUnreads = (listener: () => void) => unreadCountService.on('hasUnreadsChanged', listener);

/** The titles of the page's header and of the document; the main page carries the branch's name. */
function getTitles(title = '', isMainPage: boolean): [shown: string, page: string] {
  const branch = authMgr.getBranch();
  const displayName = branch?.config?.displayName;
  const titles =
    isMainPage && typeof displayName === 'string'
      ? [displayName, displayName || branch?.name || title]
      : [title, title];
  return titles.map((text) => sanitize(text, 'flat')) as [string, string];
}

/** The header of a view: on the page itself on phones, where all page headers stand on desktops. */
export function RoutedHeader({ title, ...options }: Omit<ComponentPageHeaderProps, 'asOverlay'>) {
  if (title && typeof title !== 'string') {
    throw new Error('Can not render header as a string as title was expected!');
  }
  const { header, isOverlay, isMainPage, setTitle } = useContext(PageContext);
  const [shownTitle, pageTitle] = getTitles(title, isMainPage);
  useLayoutEffect(() => setTitle(pageTitle), [setTitle, pageTitle]);

  const state = {
    title: shownTitle,
    asOverlay: isOverlay,
    hasUnreads: useSyncExternalStore(followUnreads, shouldShowUnreadBadge),
  };
  const content = <ComponentPageHeader {...options} {...state} />;
  if (vel.mobile) return content;
  return header ? createPortal(content, header) : null;
}
