/*
 * Builds the HTML string of an article's card from a post model, without React or live elements.
 * The helpers return one piece each, or an empty string where the post has nothing for it, so the
 * template can join them without further checks. The caller in showFirstLook wraps the string into
 * the feed's markup.
 */
import { encodeHTML } from '../../core/dom/htmlText';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { i18n } from '../../core/texts/i18n';
import { formatDate } from '../../toolkit/dates/formatDate';
import { cssURL } from '../../toolkit/theme/css';
import { getPicture } from '../post/getPicture';
import type { PostModel } from '../post/PostModel';

/** An element of the card with a plain text; nothing without one. */
function line(tag: string, name: string, text?: string): string {
  return text ? `<${tag} class="news-feed-post-${name}">${encodeHTML(text)}</${tag}>` : '';
}

function getMedia({ image, video, contentType }: PostModel): string {
  // A video goes before an image: with an address it gets an empty figure, and without one nothing
  // is drawn, even if the post has an image too.
  if (video) return video.url ? '<figure class="post-media big"></figure>' : '';
  const picture = image && getPicture(image, { contentType, isLarge: true });
  if (!picture) return '';
  const { src, width, height, backdrop } = picture;
  // The constant is a lower bound that keeps tall pictures from getting a tall frame; 3000 by 1000
  // yields 3, a square only 1.
  const ratio = Math.max(mediaUtil.RATIO_16_9, width / height);
  const img = `<img src="${encodeHTML(src)}" width="${width}" height="${height}" alt="">`;
  // The address becomes a CSS value first and is encoded for the attribute second, because the
  // browser decodes the attribute before it reads the CSS.
  const blurry =
    backdrop && `<div class="blurry" style="background-image:${encodeHTML(cssURL(backdrop))}"></div>`;
  return `<figure class="post-media big" style="aspect-ratio:${ratio}">${blurry ?? ''}${img}</figure>`;
}

function getBadges({ isHighlighted }: PostModel): string {
  if (!isHighlighted) return '';
  return `<div class="news-feed-post-badges">${line('span', 'badge', i18n.get('post.highlighted.badge'))}</div>`;
}

function getTeaser({ teaser, shouldRenderReadMore }: PostModel): string {
  if (!teaser && !shouldRenderReadMore) return '';
  // This can be false or undefined, which the fallback below keeps out of the markup as a word.
  const more =
    shouldRenderReadMore && `<span class="read-more">${encodeHTML(i18n.get('feed.read-more'))}</span>`;
  return `<section class="news-feed-post-teaser"><span>${teaser}</span> ${more || ''}</section>`;
}

/** What can be read and seen on an article's card, each thing exactly where the card itself will have it. */
export function getCardMarkup(post: PostModel): string {
  const date = formatDate(post.published || post.updated, {
    dateTimeSeparator: i18n.get('post.meta.date.at'),
  });
  // The filter on the meta line drops a missing date or channel title, so the dash stands only
  // between two parts.
  return `
    <article class="feed-card news-feed-post news-feed-post-type-articles first with-social-actions">
      ${getMedia(post)}
      <header>
        ${getBadges(post)}
        ${line('p', 'kicker', post.kicker)}
        ${line('h2', 'headline', post.title)}
        ${line('div', 'meta', [date, post.channelTitle].filter(Boolean).join(' - '))}
      </header>
      ${getTeaser(post)}
    </article>`;
}
