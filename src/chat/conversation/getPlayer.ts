/*
 * Builds a box with a video element and its source, and returns it as a string; the elements
 * themselves never enter the page.
 */
import { domUtil } from '../../core/dom/domUtil';
import { sanitizeURL } from '../../core/dom/sanitize';
import type { MessagePart } from '../../core/records/conversation';

/** The player of a sent video, as markup for the dialog that shows it. */
export function getPlayer({ attachment, mimeType }: MessagePart): string {
  const box = domUtil.createEl('div', 'chat-video');
  const attributes = {
    controls: '',
    controlsList: 'nodownload',
    disablePictureInPicture: '',
    autoplay: '',
    poster: attachment?.preview?.url,
  };
  const player = domUtil.createEl('video', null, null, attributes, box);
  const source = { src: sanitizeURL(attachment?.resourceInfo?.url), type: mimeType };
  // The source has to be inside the player before the markup is read, or the returned string would
  // lack it.
  domUtil.createEl('source', null, null, source, player);
  return box.outerHTML;
}
