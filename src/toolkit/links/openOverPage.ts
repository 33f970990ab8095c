import { vel } from '../../core/root/vel';
import type { ClickedLink } from './OpenLinkOptions';
import { openLink } from './openLink';

/**
 * Opens a clicked link, such as one to a legal document: in the phone app it slides over the page, unless it asks for a
 * window of its own. True leaves it to the browser.
 */
export function openOverPage(event: ClickedLink, { inWindow = false } = {}): boolean {
  const useDefault = inWindow || !vel.native;
  return openLink({ title: '', animation: 'slide-bottom', useDefault, iosNavbar: false }, event);
}
