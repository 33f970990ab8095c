import { decodeHTML, encodeHTML } from '../../core/dom/htmlText';
import { parseMarkup } from '../../core/dom/parseMarkup';
import { sanitize } from '../../core/dom/sanitize';
import { featureFlags } from '../../core/environment/featureFlags';
import { escapeRegExp } from '../../core/util/common';
import { parseURLs } from '../../toolkit/text/parseURLs';

/** The people mentioned in a text: what stands for each of them, such as "@Ada Lovelace", and the user's id. */
type Mentions = Map<string, string>;

/** What looks like an entity; some are read as one without a semicolon, such as "&para" in "?page=1&param=2". */
const keepWritten = (part: string) => (decodeHTML(part) === part ? part : part.replace('&', '&amp;'));

/**
 * A written text as the markup that comments are stored as. Only what would be read as a tag or an entity is written in
 * another way, so that most texts stay as they are.
 */
export function writeCommentText(text: string, mentions: Mentions = new Map()): string {
  const toMarkup = (part: string) =>
    part.replace(/&#?\w+;?/g, keepWritten).replace(/<(?=[a-z/!?])/gi, '&lt;');
  // One name can be the beginning of another.
  const labels = [...mentions.keys()].sort((a, b) => b.length - a.length);
  if (labels.length === 0) return toMarkup(text);
  return text
    .split(new RegExp(`(${labels.map(escapeRegExp).join('|')})`))
    .map((part) => {
      const id = mentions.get(part);
      if (!id) return toMarkup(part);
      const label = encodeHTML(part);
      return `<mention-block user-id="${encodeHTML(id)}" label="${label}">${label}</mention-block>`;
    })
    .join('');
}

/** A stored text as it stands in the field that changes it. */
export function readCommentText(markup = ''): { text: string; mentions: Mentions } {
  const mentions: Mentions = new Map();
  const body = parseMarkup(markup.replace(/<br\s*\/?>|<\/p>(?=.)/gi, '\n'));
  for (const mention of body.querySelectorAll('mention-block')) {
    const label = mention.getAttribute('label') ?? '';
    mentions.set(label, mention.getAttribute('user-id') ?? '');
    mention.replaceWith(label);
  }
  return { text: body.textContent ?? '', mentions };
}

/** A stored text as markup that can be shown: a plain text with links, or one with mentions. */
export function getCommentMarkup(text: string): string {
  const markup = featureFlags.has('ostrelan_mentions_poc')
    ? sanitize(text, 'basic', { removeTrailingNewLines: true, isShortText: true })
    : sanitize(parseURLs(sanitize(text, 'flat', { encodeHTML: true })), 'basic');
  return markup || '&nbsp;';
}
