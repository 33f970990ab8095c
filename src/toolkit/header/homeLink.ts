import { trimSlashes } from '../../core/navigation/addresses';
import { vel } from '../../core/root/vel';

/** Whether the logo leads home: on the desktop layout, and not on the home page itself. */
export function hasHomeLink(): boolean {
  return !vel.mobile && vel.currentURL !== trimSlashes(vel.getHomeLink());
}

/** Lets the keyboard follow a link that is no anchor; the navigation controller answers its clicks. */
export function clickOnEnter(event: { key: string; currentTarget: EventTarget | null }): void {
  if (event.key === 'Enter') (event.currentTarget as HTMLElement).click();
}
