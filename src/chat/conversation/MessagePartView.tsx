/*
 * Turns one part of a message into an element, by way of two tables with the part's kind as their
 * key. One makes HTML strings out of the body, the other makes React nodes out of the attachment.
 * MessagePartView asks the first table, falls back to the second, and wraps either result in a div
 * whose classes MessageList uses to find links, pictures and videos.
 */
import type { ReactNode } from 'react';
import { getPixelScale } from '../../core/dom/getPixelScale';
import { encodeHTML, limitAccents, showInOrder } from '../../core/dom/htmlText';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { sanitize, sanitizeURL } from '../../core/dom/sanitize';
import type { MessagePart } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { formatBytes } from '../../core/util/byteSize';
import '../../toolkit/text/attachments.css';
import { getFileClass } from '../../toolkit/text/getFileClass';
import { parseURLs } from '../../toolkit/text/parseURLs';
import { cssURL } from '../../toolkit/theme/css';
import type { PartKind } from '../records/messageParts';
import { getPlayer } from './getPlayer';

export interface ShownPart {
  part: MessagePart;
  kind: PartKind;
  /**
   * The place among all parts of the message, hidden ones too. If part 0 can't be shown, the next
   * keeps index 1 and no part gets the class "first".
   */
  index: number;
  isLast: boolean;
  /** The words that follow a picture. */
  caption?: string;
}

type Attachment = NonNullable<MessagePart['attachment']>;
type Resource = NonNullable<Attachment['resourceInfo']>;

/** Pictures are shown no larger than this, and asked for in these sizes. */
const shownSide = 408;
const limits = { width: 500, height: 500, cMode: 'limit', adjustToRetina: true } as const;
const fullLimits = { ...limits, width: 1000, height: 1000 };

const classes = (...names: unknown[]) => names.filter(Boolean).join(' ');
/**
 * The cast only quiets the compiler. The functions below destructure the result and would throw
 * without a resource, so getPartKind must not give their kinds to a part that lacks one.
 */
const getResource = ({ attachment }: MessagePart) => attachment?.resourceInfo as Resource;
const asBackground = (url?: string) => (url ? { backgroundImage: cssURL(sanitizeURL(url)) } : undefined);

/** Texts, by their kind, as markup that runs nothing. */
const markups: Partial<Record<PartKind, (body?: string) => string>> = {
  // The order matters: encoding after parseURLs would turn any tags it adds into visible text. A
  // missing body counts as empty.
  text: (body = '') => parseURLs(encodeHTML(limitAccents(body))),
  html: (body) => sanitize(body, 'basic', { isShortText: true }),
};

const files: Partial<Record<PartKind, (shown: ShownPart) => ReactNode>> = {
  image({ part, caption }) {
    const { url, width = 0, height = 0 } = getResource(part);
    // Without both dimensions the attributes are left out, and the browser takes the size from the
    // loaded picture.
    const size = width && height ? mediaUtil.getPreviewSize(width, height, shownSide, shownSide) : undefined;
    const screen = mediaUtil.getMaxScreenContentDimensions(getPixelScale());
    const fullSize = mediaUtil.getPreviewSize(width, height, screen.width, screen.height);
    return (
      // biome-ignore lint/a11y/useSemanticElements: the picture is the button that opens it.
      <img
        className={vel.touch ? 'clickable' : undefined}
        width={size?.width}
        height={size?.height}
        src={mediaUtil.resizeImage(sanitizeURL(url), limits)}
        data-full-url={mediaUtil.resizeImage(sanitizeURL(url), fullLimits)}
        data-full-width={fullSize.width}
        data-full-height={fullSize.height}
        title={caption}
        tabIndex={0}
        // biome-ignore lint/a11y/noNoninteractiveElementToInteractiveRole: as above.
        role="button"
        aria-label={i18n.get('widget.chat.inbox.attachment.image')}
      />
    );
  },

  // Draws a placeholder. The player's markup waits in data-html, URI-encoded, so whoever reads it
  // has to decode it first.
  video({ part }) {
    const { url, format } = getResource(part);
    const preview = part.attachment?.preview?.url;
    return (
      <div
        className={classes('video', getFileClass(format))}
        data-url={sanitizeURL(url)}
        data-html={encodeURIComponent(getPlayer(part))}
        style={asBackground(preview && mediaUtil.resizeImage(preview, limits))}
      >
        <div className="blocker" />
      </div>
    );
  },

  attachment({ part }) {
    const { url, format, bytes } = getResource(part);
    const { name, preview } = part.attachment as Attachment;
    // A size of 0 counts as unknown: classes drops the falsy entry, and the ternary below gives
    // null where && would make React print the 0.
    const details = [bytes && 'with-size', preview?.url && 'with-preview', vel.touch && 'clickable'];
    return (
      <a
        className={classes('attachment', getFileClass(format), ...details)}
        href={sanitizeURL(url)}
        target="_blank"
        rel="noopener noreferrer"
      >
        {preview?.url && <span className="preview" style={asBackground(preview.url)} />}
        <span className="inner">
          <span className="type">{format?.toUpperCase()}</span>
          <span className="title">{`${showInOrder(name ?? '')} `}</span>
          {bytes ? <span className="size">{`(${formatBytes(bytes)})`}</span> : null}
        </span>
      </a>
    );
  },
};

/** A part of a message: words, a picture, a video or another file. */
export function MessagePartView(shown: ShownPart) {
  const { part, kind, index, isLast } = shown;
  // A lone text part gets "part type-text first last".
  const attributes = {
    className: classes('part', `type-${kind}`, index === 0 && 'first', isLast && 'last'),
    'data-part-index': index,
  };
  const markup = markups[kind]?.(part.body);
  // Compared with undefined because an empty string is a valid result and must not lead to the
  // file table. A kind in neither table leaves an empty div.
  if (markup === undefined) return <div {...attributes}>{files[kind]?.(shown)}</div>;
  // biome-ignore lint/security/noDangerouslySetInnerHtml: escaped or cleaned above.
  return <div {...attributes} dangerouslySetInnerHTML={{ __html: markup }} />;
}
