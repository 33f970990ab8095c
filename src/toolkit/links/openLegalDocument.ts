import { vel } from '../../core/root/vel';
import type { ClickedLink, OpenLinkOptions } from './OpenLinkOptions';
import { openLink } from './openLink';

/** Opens a clicked link to a legal document; in the phone app it slides over the page. True leaves it to the browser. */
export function openLegalDocument(event: ClickedLink, options?: OpenLinkOptions): boolean {
  return openLink(
    { animation: 'slide-bottom', useDefault: !vel.native, iosNavbar: false, ...options },
    event,
  );
}
