import { cacheMgr } from '../../../core/cache/cacheMgr';
import { mediaUtil, type Size } from '../../../core/dom/mediaUtil';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import type { ImageVariant } from '../../../core/records/media';
import { i18n } from '../../../core/texts/i18n';
import { getUserPic } from '../../../toolkit/avatars/getUserPic';
import { preloadImg } from '../../../toolkit/images/preloadImages';
import { cssURL } from '../../../toolkit/theme/css';
import { getPicture, getPreviewData, getVariant } from '../../post/getPicture';
import { getShownUser } from '../../post/PostAuthorPicture';
import { element } from '../element';
import type { Card } from './Card';
import { authorLink, withPostLink } from './cardLinks';

/** The stored size of the post's picture that its card shows. */
export function getImageVariant({ post, type, isLarge, options }: Card): ImageVariant | undefined {
  const { image } = post;
  if (!image) return undefined;
  if (appEnvironment.getWhitelabelOption('quenlorAdjustments')) return image.original;
  return getVariant(image, isLarge || (options.type === 'posts' && type === 'pictures'));
}

/** The picture of a post on its card: across the card, or beside the text. */
export function createImage(card: Card): HTMLElement | undefined {
  const { post, type, isDetail, isLarge, options } = card;
  const variant = getImageVariant(card);
  if (!post.image || !variant) return undefined;
  const isPicture = type === 'pictures';
  const isAlone = isPicture && options.type === 'posts' && !options.allowSmallPicturePosts;
  const place = { contentType: post.contentType, isLarge: isDetail || isLarge || isAlone, variant };
  const picture = getPicture(post.image, place);
  if (!picture) return undefined;

  const { src, width, height } = picture;
  const text = post.imageCaption || post.title || '';
  const hasSize = Boolean(variant.width && variant.height);
  const preview = hasSize ? getPlaceholder(variant.url, picture) : undefined;
  const look = isDetail ? 'in-post' : isLarge || isPicture ? 'big' : 'small';
  const classes = `post-image post-media ${look}`;
  let box: HTMLElement;
  if (preview && (isDetail || isLarge || (isPicture && appEnvironment.isCompact))) {
    const alt = isDetail ? `${i18n.get('PhotoSwipe.controls.fullscreen')}: ${text}` : text;
    const viewer = { role: 'button', title: text, ...getPreviewData(post.image.original ?? variant) };
    const tabindex = isDetail ? 0 : -1;
    const image = element('img', '', [], { width, height, alt, tabindex, ...(isDetail && viewer) });
    showWhenLoaded(image, src, preview);
    box = element('div', classes, [image]);
  } else {
    box = element('figure', classes, [], { role: 'img', 'aria-label': text, tabindex: -1 });
    box.style.backgroundImage = [src, preview].flatMap((url) => (url ? cssURL(url) : [])).join(',');
    box.style.backgroundSize = post.image.crop ? 'contain' : 'cover';
    box.classList.toggle('detail-crop', Boolean(post.image.crop));
  }
  if (look === 'small') Object.assign(box.style, { width: `${width}px`, height: `${height}px` });
  else box.style.aspectRatio = String(Math.max(mediaUtil.RATIO_16_9, width / height));
  return withPostLink(card, box, '', -1);
}

/** A copy of 30 pixels. */
function getPlaceholder(url: string, { width, height }: Size): string {
  const size = { width: 30, height: Math.round((height / width) * 30) };
  return mediaUtil.resizeImage(url, { cMode: 'fill', bg: 'ffffff', ...size });
}

/** Shows the copy until the picture has come. One that came before is there at once. */
function showWhenLoaded(image: HTMLImageElement, address: string, copy: string): void {
  const isKnown = cacheMgr.imageCached(address);
  image.src = isKnown ? address : copy;
  if (isKnown) return;
  preloadImg(address, () => {
    cacheMgr.cacheImage(address);
    image.src = address;
  });
}

/** The face of whoever wrote an update. */
export function createAuthorPicture(card: Card): HTMLElement {
  const picture = getUserPic(getShownUser(card.post), appEnvironment.isCompact ? 40 : 45, true, 2);
  const link = authorLink(card, 'news-feed-post-author', [picture], -1);
  if (!card.post.author) link.setAttribute('aria-hidden', 'true');
  return link;
}
