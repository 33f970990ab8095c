/*
 * Builds the counts and buttons of a card, and writes their changing parts. The create functions
 * make the elements and let the write functions fill them; FeedRenderer calls the same write
 * functions later on elements that are already shown. A writer therefore replaces the whole
 * content of its element and sets its state anew, relying on nothing but the card it is given.
 * FeedRenderer finds the elements by their class names, such as `likes` or `action-like`, so these
 * must change in both places.
 */
import { element } from '../../../core/dom/element';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import { featureFlags } from '../../../core/environment/featureFlags';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { createIcon } from '../../../toolkit/icons/createIcon';
import { IconGlyph } from '../../../toolkit/icons/IconGlyph';
import { showLikes } from '../../post/postActions';
import type { Card } from './Card';
import { internalLink, withPostLink } from './cardLinks';

/** Writes how many people like the post: beside a heart on cards, in a sentence below the post itself. */
export function writeLikeCount({ post, isDetail }: Card, place: HTMLElement): void {
  const { likeCount, likedByMe } = post;
  // The text counts the others, the icon shows the full number. With 3 likes, one of them the
  // reader's, the key is post.like.count.isLiked with 2; if the reader's is the only like, it ends
  // in .isLiked.only.
  const others = likeCount - (likedByMe ? 1 : 0);
  const mine = likedByMe ? '.isLiked' : '';
  const number = others === 0 ? '.only' : others === 1 ? '.single' : '';
  const text = i18n.get(`post.like.count${mine}${number}`, [others]);
  if (!isDetail) writeCount(place, i18n.get('icon.like'), likeCount, text);
  else if (likeCount === 0) place.replaceChildren(text);
  else {
    const link = internalLink(`${post.link}/likes`, 'uncolored', [text]);
    link.addEventListener('click', (event) => {
      event.preventDefault();
      showLikes(post);
    });
    // createCounts made the place focusable, but now the link inside takes the focus. Without this
    // the keyboard would stop twice.
    place.tabIndex = -1;
    place.replaceChildren(link);
  }
}

/** Writes how many comments the post has. */
export function writeCommentCount({ post, isDetail }: Card, place: HTMLElement): void {
  const { commentCount } = post;
  const text = i18n.get(`post.comments.count${commentCount === 1 ? '.single' : ''}`, [commentCount]);
  if (isDetail) place.replaceChildren(text);
  else writeCount(place, IconGlyph.commentBubble, commentCount, text);
  // The class has to go as well as come, since the same element is written again when the count
  // changes.
  place.classList.toggle('scroll-to-comments', isDetail && commentCount > 0);
}

function writeCount(place: HTMLElement, glyph: string, count: number, text: string): void {
  place.replaceChildren(createIcon(glyph), String(count));
  // As an image with a label, the icon and bare number are announced as one sentence.
  place.setAttribute('role', 'img');
  place.setAttribute('aria-label', text);
  if (!vel.mobile) place.title = text;
}

/** Lets the button say whether the reader likes the post. */
export function writeLikeButton({ post: { likedByMe } }: Card, button: HTMLElement): void {
  const glyph = i18n.get(likedByMe ? 'icon.like.active' : 'icon.like');
  writeSwitch(button, glyph, i18n.get('post.like.action'), likedByMe);
}

/** Lets the button say whether the post is on the reader's list. */
export function writeBookmarkButton({ post: { isBookmarked } }: Card, button: HTMLElement): void {
  const glyph = isBookmarked ? IconGlyph.starFilled : IconGlyph.star;
  writeSwitch(button, glyph, i18n.get('post.bookmark.action'), isBookmarked);
}

function writeSwitch(button: HTMLElement, glyph: string, text: string, isOn: boolean): void {
  // "false" is written out too, as a switch has to state that it is off. The label stays the same
  // in both states, so this attribute and the glyph carry the difference.
  button.setAttribute('aria-checked', String(isOn));
  button.replaceChildren(createIcon(glyph), element('span', 'descr', [text]));
}

/** How many people like and comment the post. */
export function createCounts(card: Card): HTMLElement | undefined {
  const { post, isDetail, options } = card;
  if (options.noInteractions || !(post.likesActive || post.commentsActive)) return undefined;
  const count = (name: string, write: typeof writeLikeCount) => {
    const place = element('span', name, [], { tabindex: 0 });
    write(card, place);
    return place;
  };
  // Cards show the two counts as icons; just the sentences below a full post need a separator, and
  // only if both are there.
  const hasBoth = isDetail && post.likesActive && post.commentsActive;
  const counts = element('div', 'interactions news-feed-post-social-counts', [
    post.likesActive && count('likes', writeLikeCount),
    hasBoth && element('span', 'separator', [i18n.get('post.interactions.separator')]),
    post.commentsActive && count('comments', writeCommentCount),
  ]);
  return withPostLink(card, counts, 'uncolored');
}

/** Lets the reader confirm that they have read the post. */
export function createAcknowledgeButton({ post, options }: Card): HTMLElement | undefined {
  // Once the post is acknowledged, a card that is drawn anew comes without the button.
  if (options.noInteractions || !post.canAcknowledge || post.isAcknowledged) return undefined;
  const parts = [createIcon(IconGlyph.checkmark), i18n.get('post.acknowledge.action')];
  return element('button', 'action-acknowledge', parts, { type: 'button' });
}

/** What the reader can do with the post, in a row. Visitors can only share it. */
export function createActions(card: Card): HTMLElement | undefined {
  const { post, options, isDetail } = card;
  const isReader = !options.noInteractions;
  // Without interactions a row is made only in the public area, and the checks below then leave at
  // most the share button in it.
  if (!isReader && !vel.isPublic) return undefined;
  const button = (name: string, glyph = '', text = '') => {
    const parts = [createIcon(glyph), element('span', 'descr', [text])];
    return element('button', `action-${name} social-button light no-styles`, parts, { type: 'button' });
  };
  const toggle = (name: string, write: typeof writeLikeButton) => {
    // The button starts without glyph and text because `write` fills it at once. The role belongs
    // to the aria-checked that writeSwitch sets.
    const created = button(name);
    created.setAttribute('role', 'switch');
    write(card, created);
    return created;
  };
  const share = appEnvironment.isIOS ? IconGlyph.shareIos : IconGlyph.shareAndroid;
  // On cards the comment button appears wherever comments are active, but below the full post only
  // for those who may comment.
  const buttons = [
    isReader && post.likesActive && toggle('like', writeLikeButton),
    isReader && !featureFlags.has('no_bookmarking') && toggle('bookmark', writeBookmarkButton),
    post.shareActive && button('share', share, i18n.get('post.share.action')),
    isReader &&
      post.commentsActive &&
      (!isDetail || post.mayComment) &&
      button('comment', IconGlyph.discussion, i18n.get('post.comments.action')),
  ].filter((created) => created !== false);
  // The number counts the buttons really made, which is why the false entries are filtered out
  // first: like, bookmark and comment without share give actions-3.
  const classes = `actions actions-${buttons.length} news-feed-post-social-actions`;
  return element('div', classes, buttons, { 'data-count': buttons.length });
}
