/*
 * Builds the element for one part of a chat message. createPart asks getPartKind what the part is,
 * makes a holder with the matching classes and lets the entry of that kind in the creators table
 * fill it. The entries put what later handlers need, such as full-size addresses or a video
 * player's markup, into data attributes.
 */
import { domUtil } from '../../core/dom/domUtil';
import { getPixelScale } from '../../core/dom/getPixelScale';
import { encodeHTML } from '../../core/dom/htmlText';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { sanitize, sanitizeURL } from '../../core/dom/sanitize';
import type { Message, MessagePart } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import '../../toolkit/text/attachments.css';
import { parseURLs } from '../../toolkit/text/parseURLs';
import { cssURL } from '../../toolkit/theme/css';
import { getPartKind, getPartText, type PartKind } from '../records/messageParts';

const { createEl } = domUtil;

type Attachment = NonNullable<MessagePart['attachment']>;
type Resource = NonNullable<Attachment['resourceInfo']>;
type CreatePart = (holder: HTMLElement, part: MessagePart, message: Message) => void;

/** Pictures are shown no larger than this, and asked for in these sizes. */
const shownSide = 408;
const limits = { width: 500, height: 500, cMode: 'limit', adjustToRetina: true } as const;
const fullLimits = { ...limits, width: 1000, height: 1000 };

/**
 * Joins only the truthy names, so conditions can stand in the list: ('part', 'type-text', true &&
 * 'first', false) gives "part type-text first".
 */
const classes = (...names: unknown[]) => names.filter(Boolean).join(' ');
/**
 * The cast checks nothing at run time. The image and video creators destructure the result at
 * once, so their parts must carry an attachment with resourceInfo.
 */
const getResource = ({ attachment }: MessagePart) => attachment?.resourceInfo as Resource;

const creators: Record<PartKind, CreatePart> = {
  text(holder, { body }) {
    // Escaping has to come first: the other way round, the markup that parseURLs adds for links
    // would be escaped too and appear as text.
    holder.innerHTML = parseURLs(encodeHTML(body));
  },

  html(holder, { body }) {
    holder.innerHTML = sanitize(body);
  },

  image(holder, part, { parts }) {
    const { url, width = 0, height = 0 } = getResource(part);
    // An unknown or zero side leaves this undefined, and spreading undefined below adds no size to
    // the picture.
    const size = width && height ? mediaUtil.getPreviewSize(width, height, shownSide, shownSide) : undefined;
    const screen = mediaUtil.getMaxScreenContentDimensions(getPixelScale());
    const fullSize = mediaUtil.getPreviewSize(width, height, screen.width, screen.height);
    // The caption is the nearest text part after the picture. In image, text A, image, text B the
    // pictures get A and B; in image, image, text both get the same one.
    const caption = parts.slice(parts.indexOf(part)).find(({ mimeType }) => mimeType.startsWith('text/'));
    createEl(
      'img',
      classes(vel.touch && 'clickable'),
      null,
      {
        ...size,
        src: mediaUtil.resizeImage(sanitizeURL(url), limits),
        'data-full-url': mediaUtil.resizeImage(sanitizeURL(url), fullLimits),
        'data-full-width': fullSize.width,
        'data-full-height': fullSize.height,
        title: getPartText(caption),
        tabindex: 0,
        role: 'button',
        'aria-label': i18n.get('widget.chat.inbox.attachment.image'),
      },
      holder,
    );
  },

  video(holder, part) {
    const { url, format } = getResource(part);
    const preview = part.attachment?.preview?.url;
    // This element is never put into the page here. Its markup is stored URI-encoded in data-html,
    // so a reader of that attribute has to decode it; the box itself shows just the preview as its
    // background.
    const player = createEl('video', null, null, {
      controls: '',
      controlsList: 'nodownload',
      disablePictureInPicture: '',
      autoplay: '',
      poster: preview,
    });
    createEl('source', null, null, { src: sanitizeURL(url), type: part.mimeType }, player);
    const box = createEl(
      'div',
      classes('video', format),
      null,
      {
        'data-url': sanitizeURL(url),
        'data-html': encodeURIComponent(`<div class="chat-video">${player.outerHTML}</div>`),
      },
      holder,
    );
    if (preview) box.style.backgroundImage = cssURL(mediaUtil.resizeImage(preview, limits));
    createEl('div', 'blocker', null, null, box);
  },

  attachment(holder, { attachment = {} }) {
    const { url, format = '', bytes } = attachment.resourceInfo as Resource;
    const preview = attachment.preview?.url;
    const link = createEl(
      'a',
      classes(
        'attachment',
        format,
        bytes && 'with-size',
        preview && 'with-preview',
        vel.touch && 'clickable',
      ),
      null,
      { href: sanitizeURL(url), target: '_blank', rel: 'noopener' },
      holder,
    );
    if (preview) {
      createEl('span', 'preview', null, null, link).style.backgroundImage = cssURL(preview);
    }
    const inner = createEl('span', 'inner', null, null, link);
    createEl('span', 'type', null, null, inner).textContent = format.toUpperCase();
    // The space at the end separates the name from the size in brackets, which is left out when
    // the byte count is missing or 0.
    createEl('span', 'title', null, null, inner).textContent = `${attachment.name ?? ''} `;
    if (bytes) createEl('span', 'size', null, null, inner).textContent = `(${formatBytes(bytes)})`;
  },
};

/** One part of a message as it is shown; nothing for what can't be. */
export function createPart(part: MessagePart, index: number, message: Message): HTMLElement | undefined {
  const kind = getPartKind(part);
  if (!kind) return undefined;
  // First and last go by the position in message.parts, and parts that can't be shown count as
  // well. The same index goes into data-part-index, so it finds the part in the message again.
  const isLast = index === message.parts.length - 1;
  const names = classes('part', `type-${kind}`, index === 0 && 'first', isLast && 'last');
  const holder = createEl('div', names, null, { 'data-part-index': index });
  creators[kind](holder, part, message);
  return holder;
}
