import { parseMarkup } from '../../core/dom/parseMarkup';
import { sanitize } from '../../core/dom/sanitize';
import { i18n } from '../../core/texts/i18n';
import { nameSmartTags } from './smartTags';

interface StripTagsOptions {
  /** Names images, videos, galleries and attachments in place of dropping them. */
  convertOwnTags?: boolean;
  keepOtherTags?: boolean;
  cleanWhitespace?: boolean;
}

const tag = /<(?:"[^"]*"|[^">])*(?:>|$)/g;
/** Where a line, a block or a cell begins or ends. */
const edge =
  /<\/?(?:br|p|div|h[\dr]|li|d[dt]|t[dhr]|pre|section|article|aside|header|footer|summary|caption|fig\w+|blockquote)\b/gi;

/** Markup without its tags; its character entities stay. */
export function stripTags(markup: string | null | undefined, options: StripTagsOptions = {}): string {
  let text = String(markup ?? '');
  // Cleaning takes away tags, too, so the words on both sides are kept apart before.
  if (!options.keepOtherTags) text = text.replace(edge, ' $&');
  text = sanitize(text, 'basic', { isShortText: !options.keepOtherTags });
  text = nameSmartTags(text, options.convertOwnTags);
  if (options.convertOwnTags) text = nameOwnTags(text);
  if (!options.keepOtherTags) text = text.replace(tag, '');
  if (options.cleanWhitespace) text = text.trim().replace(/\s*&nbsp;\s*|\s{2,}/g, ' ');
  return text;
}

function nameOwnTags(markup: string): string {
  const body = parseMarkup(markup);
  const say = (key: string) => i18n.get(`rendering.${key}`);
  for (const element of body.querySelectorAll(
    '.video[data-html], .picture-gallery, a.attachment, img[src]',
  )) {
    if (element.matches('.video')) element.replaceWith(` «${say('video')}» `);
    else if (element.matches('.picture-gallery')) element.replaceWith(` «${say('gallery')}» `);
    else if (element.matches('img')) element.replaceWith(` «${say('image')}» `);
    else element.replaceWith(` «${say('attachment')}${quoteTitle(element)}» `);
  }
  return body.innerHTML;
}

function quoteTitle(attachment: Element): string {
  const parts = [...(attachment.querySelector('.inner')?.children ?? [])];
  const title = parts.find((part) => part.textContent?.trim() && !part.classList.contains('type'));
  return title ? ` "${title.textContent}"` : '';
}

/** The text without pictographs and icon-font characters. */
export function stripEmoji(text: string | null | undefined): string {
  return (text ?? '').replace(/[\u{E000}-\u{F8FF}\u{1F300}-\u{1F5FF}]/gu, '');
}

/** The text on one line, with single blanks; nothing for no text. */
export function cleanString(text: string): string;
export function cleanString(text: string | null | undefined): string | undefined;
export function cleanString(text: string | null | undefined): string | undefined {
  return text ? text.replace(/[\r\n]/g, '').replace(/\s+/g, ' ') : undefined;
}

/** The text without any whitespace, inside it too. */
export function trim(text: string): string {
  return text.replace(/\s/g, '');
}

/** What can be dialled of a phone number. */
export function trimPhoneNumber(text: string | null | undefined): string | null {
  return text ? text.replace(/[^a-z\d+#*]/gi, '').toLowerCase() : null;
}

/** The text with a backslash before all that regular expressions understand. */
export function regExpEscape(text: string | null | undefined): string {
  return (text ?? '').replace(/[-[\]{}()*+!<=:?./\\^$|#,\s]/g, '\\$&');
}

/** Markup without whitespace around it and between its tags. */
export function normalizeHTMLString(markup: string): string {
  return markup.trim().replace(/>\s+</g, '><');
}
