import { vel } from '../../core/root/vel';
import type { ClickedLink, OpenLinkOptions } from './OpenLinkOptions';
import { openLink } from './openLink';

/** Opens a clicked link to a legal document; in the phone app it slides over the page. */
export function openLegalDocument(event: ClickedLink, options?: OpenLinkOptions): void {
  openLink({ animation: 'slide-bottom', useDefault: !vel.native, iosNavbar: false, ...options }, event);
}
