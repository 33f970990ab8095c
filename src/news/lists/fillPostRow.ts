/*
 * Fills an existing row element with a small picture, a heading and a text preview of one post.
 * The kind of the post's channel steers the choice: for updates the author's picture and name
 * stand where other posts have their image and title. Each helper delivers one piece, and
 * fillPostRow marks a missing picture or preview with a class on the row. It appends to the row
 * without clearing it, so filling the same row twice would show the content twice.
 */
import { element } from '../../core/dom/element';
import { decodeHTML } from '../../core/dom/htmlText';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { Post, PostContent } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { getUserPic } from '../../toolkit/avatars/getUserPic';
import { createIcon } from '../../toolkit/icons/createIcon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { resizeImage } from '../../toolkit/images/imageAddresses';
import { limitText } from '../../toolkit/text/limitText';
import { stripTags } from '../../toolkit/text/plainText';
import { cssURL } from '../../toolkit/theme/css';
import { internalLink } from '../classic/card/cardLinks';
import { getDisplayAuthor } from '../post/getDisplayAuthor';
import { getContentKind } from '../post/getPostLink';
import { getUpdateParts } from '../post/getUpdateParts';
import { getShownUser } from '../post/PostAuthorPicture';
import { PostModel } from '../post/PostModel';
import { getEntryPath } from './contentRow';

/** Shows a post in its row: a small picture, what it is called, and how it begins. */
export function fillPostRow(row: HTMLElement, post: Post, isLinked: boolean): void {
  const kind = getContentKind(post.channel);
  // The empty object stands in when no contents are found, because the helpers destructure what
  // they are given and would throw on undefined.
  const texts = i18n.getContent(post.contents) ?? {};
  const picture = kind === 'updates' ? createAuthorPicture(post) : createPicture(texts, kind === 'pictures');
  const title = kind === 'updates' ? createAuthorName(post) : texts.feedTitle || texts.title;
  const preview = getPreview(texts, kind);
  // On touch devices the row itself is the link.
  const link = isLinked && !vel.touch && title;
  // For updates the title is an element, not a string, so the link then wraps the span with the
  // author's name.
  const heading = link ? internalLink(getEntryPath(post, 'posts'), 'post-link', [title]) : title;

  row.classList.add(`post-type-${kind}`);
  row.classList.toggle('no-image', !picture);
  row.classList.toggle('without-content', !preview);
  Object.assign(row.dataset, { postId: post.id, postType: kind });
  const content = element('div', 'post-content', [
    heading && element('div', 'post-title', [heading]),
    preview && element('div', 'post-content-preview', [preview]),
  ]);
  row.append(...(picture ? [element('div', 'post-image', [picture])] : []), content);
}

function getPreview(texts: PostContent, kind: string): string {
  const { feedTeaser, teaser, content } = texts;
  // With || an empty feedTeaser or teaser also gives way to the next text, which ?? would not do.
  const markup = kind === 'updates' ? getUpdateParts(texts).text : feedTeaser || teaser || content;
  const length = vel.compact ? 200 : 300;
  // Tags go before entities are decoded. The other way round, a written &lt;b&gt; would turn into
  // a tag and vanish from the text.
  const text = decodeHTML(stripTags(markup, { cleanWhitespace: true }));
  // Pictures are held to 100 on every device; the 200 or 300 above counts for the other kinds.
  return limitText(text, kind === 'pictures' ? 100 : length);
}

/** The picture of a post, or a sign for what kind of post it is. */
function createPicture({ feedImage, image }: PostContent, isPicturePost: boolean): HTMLElement {
  // Only a null or undefined feedImage gives way to image. A feedImage without a usable variant
  // leads to the icon below, even if image has one.
  const stored = feedImage ?? image;
  const isOriginal = Boolean(appEnvironment.getWhitelabelOption('quenlorAdjustments'));
  const variant = isOriginal ? stored?.original : (stored?.crop ?? stored?.compact);
  if (!variant?.url)
    return element('figure', 'with-icon', [
      createIcon(isPicturePost ? IconGlyph.picture : IconGlyph.article),
    ]);
  const figure = element('figure', isOriginal ? 'with-image classic-ratio' : 'with-image');
  const size = { cMode: 'fill', width: 48, height: 48, adjustToRetina: true } as const;
  figure.style.backgroundImage = cssURL(resizeImage(variant.url, size));
  return figure;
}

function createAuthorPicture(post: Post): HTMLElement | undefined {
  // Here undefined is a valid result: the row then gets no-image, whereas createPicture falls back
  // to an icon.
  if (!post.author && !post.source?.name) return undefined;
  return getUserPic(getShownUser(new PostModel(post)), vel.mobile ? 36 : 42);
}

function createAuthorName(post: Post): HTMLElement {
  return element('span', 'post-author', [getDisplayAuthor(post)], { 'data-author-id': post.author?.id });
}
