/*
 * Turns a post record into its finished card element. The record is first described as a Card,
 * then the picture and texts are built and arranged, either briefly for a feed or completely for
 * the post in full, and the root element gets its classes and labels. A collection in full calls
 * createCard again for each of its posts that has a channel, with options that draw them as plain
 * feed cards.
 */
import { element } from '../../../core/dom/element';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import type { Post } from '../../../core/records/post';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { getPostClasses } from '../../post/getPostClasses';
import { collectionLink, findCollection } from '../collection/collectionLink';
import { getCollectionPosts } from '../collection/getCollectionPosts';
import type { FeedRendererOptions } from '../FeedRendererOptions';
import { type Card, describeCard } from './Card';
import { createActions, createCounts } from './cardActions';
import { createAuthorPicture, createImage } from './cardImage';
import { postLink } from './cardLinks';
import { createBadges, createHeadline, createKicker, createPostHeader, createTeaser } from './cardTexts';
import { createDetailContent } from './detailContent';
import { createFeedContent } from './feedContent';
import '../../../content/posts/styledMedia.css';
import '../../detail/postDetail.css';
import '../../post/feedCard.css';
import '../../post/postBadges.css';
import '../../post/postTexts.css';
import '../../post/socialFooter.css';

/** The card of a post at its place in a feed, or the post in full. */
export function createCard(record: Post, place: number, options: FeedRendererOptions): HTMLElement {
  const card = describeCard(record, place, options);
  // An update shows its author's face in this place; its own pictures come with the content in a
  // media box.
  const image = card.type === 'updates' ? createAuthorPicture(card) : createImage(card);
  const collection = options.noCollectionInfo ? null : findCollection(record);
  const parts = [
    collection?.contents && collectionLink(collection, 'collection-link'),
    ...(card.isDetail ? arrangeInFull(card, image) : arrangeInFeed(card, image)),
  ];
  const classes = getClasses(card, place, Boolean(image)).filter(Boolean).join(' ');
  const isLink = vel.mobile && !card.isDetail;
  // On phones the root is itself the link to the post, which works only while the parts inside
  // hold no anchors of their own.
  const created = isLink ? postLink(card, classes, parts) : element('div', classes, parts, { tabindex: 0 });
  created.dataset.postId = record.id;
  created.setAttribute('role', 'article');
  created.setAttribute('aria-label', card.post.title || card.post.authorName);
  // Looks at direct children only, so badges on the cards inside a collection do not mark the
  // collection itself.
  created.classList.toggle('with-badges', created.querySelector(':scope > .badges') !== null);
  return created;
}

function arrangeInFeed(card: Card, image?: HTMLElement) {
  const texts = [createBadges(card), createKicker(card), createHeadline(card), createPostHeader(card)];
  const hasText = card.type === 'articles' || card.type === 'collections';
  // On compact screens the text of small article and collection cards comes before the picture;
  // large cards, updates and pictures keep the picture first.
  const isTextFirst = vel.compact && hasText && !card.isLarge;
  const counts = createCounts(card);
  // Off phones the footer is there even when empty; on phones it needs counts to show.
  return [
    ...(isTextFirst ? [...texts, image] : [image, ...texts]),
    createFeedContent(card),
    (counts || !vel.mobile) && element('div', 'post-footer news-feed-post-social-footer', [counts]),
  ];
}

function arrangeInFull(card: Card, image?: HTMLElement) {
  const { post, type, texts } = card;
  const badges = createBadges(card);
  const kicker = createKicker(card);
  const subtitle = texts.subtitle && element('h4', 'subtitle', [texts.subtitle]);
  // Without a picture there is no caption either, and only the article arrangement uses it.
  const caption = image && post.imageCaption;
  // These are functions so that only the arrangement for the card's type is run and its elements
  // built. Pictures have no headline here, as their title becomes the text in getMarkup.
  const above = {
    articles: () => [
      ...[badges, kicker, createHeadline(card), subtitle, createTeaser(card), image],
      caption && element('div', 'image-caption news-feed-post-image-caption', [caption]),
    ],
    collections: () => [badges, kicker, createHeadline(card), subtitle, createTeaser(card), image],
    updates: () => [subtitle, image, badges, kicker, createHeadline(card), createPostHeader(card)],
    pictures: () => [kicker, subtitle, image, badges],
  };
  return [
    !post.published && element('div', 'draft-banner news-detail-post-draft-bar', [i18n.get('post.draft')]),
    ...above[type](),
    type === 'collections' ? createCollectionContent(card) : createDetailContent(card),
    createActions(card),
  ];
}

/** The text of a collection, what its editors say first, with the cards of its posts. */
function createCollectionContent(card: Card): HTMLElement {
  const { posts, content } = getCollectionPosts(card.post.data, card.texts.content);
  const text = parseMarkup(content);
  // Prepending moves the nodes and keeps their order: text 1, editorial A, text 2, editorial B
  // becomes A, B, text 1, text 2.
  text.prepend(...text.querySelectorAll('.editorial'));
  // The markup is read after the move, and passing it replaces what getMarkup would have chosen.
  const created = createDetailContent(card, text.innerHTML);
  // The type "posts" gives the inner cards their feed form, and noCollectionInfo keeps them from
  // each linking back to a collection.
  const options = { type: 'posts', noInteractions: true, noAuthor: true, noCollectionInfo: true } as const;
  // Posts without a channel are left out before numbering, so places run from 0 without gaps.
  const cards = posts.filter(({ channel }) => channel).map((post, index) => createCard(post, index, options));
  const feed = element('div', 'feed-styling feed-type-posts', cards);
  // The first child is the text, so the feed lands between it and the source link, meta line and
  // counts.
  created.firstElementChild?.after(element('div', 'post-collection feed', [feed]));
  return created;
}

/** The names by which styles know the card. */
function getClasses({ post, type, isDetail, isLarge, options }: Card, place: number, hasImage: boolean) {
  const { source, published } = post.data;
  // The empty object stands in when the post has no source or no collection, so both names are
  // simply undefined.
  const { parent, parentID } = source?.collection ?? {};
  const hasSmallImage = hasImage && !isLarge && (type === 'articles' || type === 'collections');
  // Entries may be false or empty, and createCard filters them before joining. Places count from 0
  // but the class from 1, so the first post gets "post-1".
  return [
    `feed-post uncolored type-${type}`,
    isDetail
      ? `feed-post-detail feed-post-type-${post.contentType}`
      : `feed-card news-feed-post-type-${type}`,
    isLarge ? 'first' : 'not-first',
    options.usePostCount && `post-${place + 1}`,
    type === 'collections' && 'collection',
    (parent || parentID) && 'collection-post',
    appEnvironment.getWhitelabelOption('quenlorAdjustments') && 'classic-ratio',
    ...(isDetail ? ['fullscreen-preview-wrapper'] : getPostClasses(post.data)),
    !hasImage && 'no-image',
    hasSmallImage && 'small-media',
    post.isHighlighted && 'highlighted',
    isDetail && !published && 'is-draft',
  ];
}
