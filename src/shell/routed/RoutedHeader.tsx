/*
 * Works out a view's titles, passes the page title up through PageContext and renders the header.
 * On the mobile layout the header is returned in place; otherwise it goes through a portal into
 * the element that the page provides, or nowhere if there is none.
 */
import { useContext, useLayoutEffect, useSyncExternalStore } from 'react';
import { createPortal } from 'react-dom';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { getPageTitles } from '../../core/navigation/titles';
import { vel } from '../../core/root/vel';
import { shouldShowUnreadBadge } from '../../toolkit/header/badges';
import { ComponentPageHeader, type ComponentPageHeaderProps } from '../../toolkit/header/ComponentPageHeader';
import { PageContext } from '../../toolkit/pages/PageContext';

/**
 * Defined outside the component to keep one identity; a new function at each render would make
 * React subscribe again each time.
 */
const followUnreads = (listener: () => void) => unreadCountService.on('hasUnreadsChanged', listener);

/** The header of a view: on the page itself on phones, where all page headers stand on desktops. */
export function RoutedHeader({ title, ...options }: Omit<ComponentPageHeaderProps, 'asOverlay'>) {
  if (title && typeof title !== 'string') {
    throw new Error('Can not render header as a string as title was expected!');
  }
  const { header, isOverlay, isMainPage, setTitle } = useContext(PageContext);
  const { headerTitle, title: pageTitle } = getPageTitles(null, null, title, isMainPage);
  useLayoutEffect(() => setTitle(pageTitle), [setTitle, pageTitle]);

  const state = {
    title: headerTitle,
    asOverlay: isOverlay,
    hasUnreads: useSyncExternalStore(followUnreads, shouldShowUnreadBadge),
  };
  // State comes last, so its values win over options of the same name.
  const content = <ComponentPageHeader {...options} {...state} />;
  if (vel.mobile) return content;
  return header ? createPortal(content, header) : null;
}
