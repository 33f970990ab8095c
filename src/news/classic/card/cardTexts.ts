/*
 * Builds the text pieces of a card as separate elements, which the caller then places. A piece
 * that does not apply to the card comes back as undefined, so callers can put results straight
 * into a list of children and test them for truth. Links go through the helpers of cardLinks,
 * which look at the card and the post to decide between an anchor and plain content. Titles,
 * kickers and teasers are handed on as plain strings, so their signs show as written.
 */
import { element } from '../../../core/dom/element';
import { decodeHTML } from '../../../core/dom/htmlText';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { formatDate } from '../../../toolkit/dates/formatDate';
import { limitText } from '../../../toolkit/text/limitText';
import { stripTags } from '../../../toolkit/text/plainText';
import type { Card } from './Card';
import { authorLink, channelLink, postLink, withPostLink } from './cardLinks';

/** Says what is special about a post: it matters to everybody, or it wants a confirmation. */
export function createBadges(card: Card): HTMLElement | undefined {
  const { isHighlighted, canAcknowledge, isAcknowledged } = card.post;
  // The span is wrapped in a link only where card.hasLinks is set, so a card that is itself a link
  // gets no anchor inside it.
  const badge = (classes: string, text: string) =>
    withPostLink(card, element('span', `badge news-feed-post-badge ${classes}`, [text]), 'badge-link');
  const badges = [
    isHighlighted &&
      !appEnvironment.getWhitelabelOption('quenlorAdjustments') &&
      badge('badge-highlighted', i18n.get('post.highlighted.badge')),
    canAcknowledge &&
      !card.options.noInteractions &&
      (isAcknowledged
        ? badge('badge-acknowledge acknowledged is-done', i18n.get('post.acknowledge.badge.done'))
        : badge('badge-acknowledge is-open', i18n.get('post.acknowledge.badge'))),
  ].filter((part) => part !== false);
  // The filter removes exactly false, so the length counts real badges. Without any there is no
  // empty box, and createCard finds no badges to mark the card for.
  return badges.length ? element('div', 'badges news-feed-post-badges', badges) : undefined;
}

/** The title of a post, or the name of whoever wrote an update. */
export function createHeadline(card: Card): HTMLElement | undefined {
  const { post, type, isDetail, hasLinks } = card;
  if (type === 'pictures') return undefined;
  // An update by "R&D" is headed "R&D:". Other types without a title still get a heading, with
  // empty text.
  const whole = type === 'updates' ? `${post.authorName}:` : (post.title ?? '');
  const text = isDetail ? whole : limitText(whole, vel.compact ? 150 : 225);
  const span = element('span', 'headline-text', [text]);
  const part = hasLinks ? postLink(card, 'headline-link uncolored', [span]) : span;
  return element('h3', 'news-feed-post-headline', [part], { tabindex: 0 });
}

/** When a post appeared, and where. */
export function createPostHeader(card: Card): HTMLElement | undefined {
  const { post, type, isDetail, hasLinks, options } = card;
  // Updates keep this line in full too, because createDetailContent gives them no meta line. Other
  // types carry it only in a feed, and collections not at all.
  if (type !== 'updates' && (isDetail || type === 'collections')) return undefined;
  const date = post.published ? formatDate(post.published, { relative: true }) : i18n.get('post.draft');
  const published = hasLinks
    ? postLink(card, 'published', [date])
    : element('span', 'published', [date], { tabindex: 0 });
  const channel = (options.perPostChannelLinks || isDetail) && createChannelName(card);
  // The separator depends on the channel, so a post without one ends after its date.
  return element('div', 'post-header news-feed-post-meta', [published, channel && ' - ', channel]);
}

/** Names the channel of a post, and the one that it was taken over from. */
function createChannelName({ post, type }: Card): HTMLElement | undefined {
  const { channel, original } = post.data;
  if (!channel) return undefined;
  const from = original?.channel;
  // With an original channel the result reads like "A (label B)", where both names are links;
  // otherwise it is the first link alone.
  return element('span', `channel-title channel-${channel.id}`, [
    channelLink(channel, type, 'branch-colored'),
    ...(from
      ? [` (${i18n.get('post.original-channel')} `, channelLink(from, type, 'branch-colored origin'), ')']
      : []),
  ]);
}

/** The short line above a headline. */
export function createKicker({ post, type, isDetail }: Card): HTMLElement | undefined {
  const { kicker } = post;
  // In an ordinary feed the kicker stays hidden, except on collections or with the whitelabel
  // option.
  const isShown =
    isDetail || type === 'collections' || appEnvironment.getWhitelabelOption('quenlorAdjustments');
  if (!kicker || !isShown) return undefined;
  const prefix = type === 'collections' && `${i18n.get('post.title.collection')} `;
  return element('div', 'kicker news-feed-post-kicker', [prefix, kicker]);
}

/** Says where, when and by whom a post was published, in one sentence. */
export function createMetaLine(card: Card): HTMLElement {
  const { post, options } = card;
  const { published, updated, channel } = post.data;
  const hasAuthor = channel?.displayAuthor && !options.noAuthor;
  const author = authorLink(card, 'author', [post.authorName]);
  if (post.author) author.dataset.authorId = post.author.id;
  // Picks one of four sentences: a published post with a shown author uses
  // "post.meta.author.published", a draft without one "post.meta.draft".
  const key = `post.meta${hasAuthor ? '.author' : ''}${published ? '.published' : '.draft'}`;
  // A draft has no publishing date, so its last update stands in.
  const date = formatDate(published || updated, { dateTimeSeparator: i18n.get('post.meta.date.at') });
  const parts = [author, createChannelName(card), date];
  // Each second piece is the number of a part.
  const sentence = i18n.get(key).split(/\{(\d)\}/);
  // The capturing group keeps the digits in the split: "By {0} in <{1}>, {2}" gives "By ", "0", "
  // in <", "1", ">, ", "2", "". Odd places are therefore looked up in parts, and a translation may
  // order or omit them freely.
  const shown = sentence.map((piece, index) => (index % 2 ? parts[Number(piece)] : piece));
  return element('div', 'metainformation news-feed-post-meta', shown);
}

/** What introduces a post in full, unless its text says the same. */
export function createTeaser({ texts, type }: Card): HTMLElement | undefined {
  if (type === 'collections' && appEnvironment.getWhitelabelOption('quenlorAdjustments')) return undefined;
  // Tags go before entities are decoded. The other way round, a written "&lt;img&gt;" would turn
  // into a tag and be stripped from the text.
  const teaser = decodeHTML(stripTags(texts.teaser));
  // Without content the teaser already serves as the body in getMarkup, so showing it here would
  // repeat it.
  if (!teaser || !texts.content || texts.teaser === texts.content) return undefined;
  return element('section', 'teaser news-detail-post-teaser', [teaser], { tabindex: 0 });
}
