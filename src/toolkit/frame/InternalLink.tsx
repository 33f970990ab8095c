/*
 * Renders an anchor that navigates within the client, unless opensElsewhere leaves the click to
 * the browser.
 */
import type { ComponentProps, MouseEvent } from 'react';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { opensElsewhere } from '../links/opensElsewhere';

/** A link to a page of the client. */
export function InternalLink({ href = '', onClick, ...attributes }: ComponentProps<'a'>) {
  const open = (event: MouseEvent) => {
    if (opensElsewhere(event)) return;
    event.preventDefault();
    navigationMgr.goTo(href);
  };
  // A caller's onClick replaces open, including its navigation.
  return <a href={href} onClick={onClick ?? open} {...attributes} />;
}
