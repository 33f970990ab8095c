/*
 * Builds the body of a post shown in full: the rich text first, then the source link, media,
 * number, confirmation button, meta line and counts, as far as the type and the post call for
 * them. The markup is chosen from the post's texts unless the caller passes its own, as a
 * collection does after rearranging its content.
 */
import { RichText } from '../../../content/richText/RichText';
import { element } from '../../../core/dom/element';
import { encodeHTML } from '../../../core/dom/htmlText';
import { sanitizeURL } from '../../../core/dom/sanitize';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import { i18n } from '../../../core/texts/i18n';
import { createIcon } from '../../../toolkit/icons/createIcon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import { createMediaBox } from '../../../toolkit/mediaBox/createMediaBox';
import { parseURLs } from '../../../toolkit/text/parseURLs';
import { expandSmartTags } from '../../../toolkit/text/renderSmartTags';
import { renderThemed } from '../../../toolkit/theme/renderThemed';
import { getUpdateParts } from '../../post/getUpdateParts';
import type { Card } from './Card';
import { createAcknowledgeButton, createCounts } from './cardActions';
import { createMetaLine } from './cardTexts';

/** The text of a post in full, and all that stands below it but the buttons. */
export function createDetailContent(card: Card, markup = getMarkup(card)): HTMLElement {
  const { type, texts, post } = card;
  const text = element('div', '');
  // Smart tags are expanded while the text is still markup, so an attachment tag can reach
  // RichText as a link.
  renderThemed(text, <RichText content={expandSmartTags(markup)} contentType={post.contentType} />);
  // The text must stay the first child, because a collection inserts its feed directly after it.
  return element('div', 'content', [
    text,
    createSourceLink(card),
    type === 'updates' && createMediaBox(texts.content ?? '', null, true),
    type === 'articles' && createOriginalID(card),
    createAcknowledgeButton(card),
    type !== 'updates' && createMetaLine(card),
    createCounts(card),
  ]);
}

/** What the post says below its headline. */
function getMarkup({ type, texts }: Card): string {
  const { title, teaser, content } = texts;
  // The title is plain text, so it is encoded before links are added: "R&D" becomes "R&amp;D".
  // Encoding afterwards would show the new anchors as text.
  if (type === 'pictures' || (type === 'updates' && !content)) return parseURLs(encodeHTML(title));
  // An article without content falls back to its teaser, and without either to an empty body.
  return type === 'updates' ? getUpdateParts(texts).text : content || teaser || '';
}

/** Leads to where the post was taken from. */
function createSourceLink({ post }: Card): HTMLElement | false {
  const href = sanitizeURL(post.source?.externalLink);
  const parts = [createIcon(IconGlyph.url), i18n.get('post.external-link')];
  const classes = 'external news-detail-post-source';
  // An empty address yields false instead of a link that leads nowhere.
  return href !== '' && element('a', classes, parts, { href, target: '_blank', rel: 'noopener' });
}

/** The number by which other systems know the post. */
function createOriginalID({ post: { data } }: Card): HTMLElement | false {
  // The number from the original post takes precedence over the post's own.
  const id = data.original?.externalID || data.externalID || '';
  // With the option only the part before the first hyphen is shown, "12-34" as "12"; a number
  // without a hyphen stays whole.
  const shown = appEnvironment.getWhitelabelOption('quenlorAdjustments') ? id.split('-')[0].trim() : id;
  return id !== '' && element('div', 'original-id', [i18n.get('post.original-id', [shown])]);
}
