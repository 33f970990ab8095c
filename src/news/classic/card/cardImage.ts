import { cacheMgr } from '../../../core/cache/cacheMgr';
import { element } from '../../../core/dom/element';
import { mediaUtil, type Size } from '../../../core/dom/mediaUtil';
import { appEnvironment } from '../../../core/environment/appEnvironment';
import type { ImageVariant } from '../../../core/records/media';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { getUserPic } from '../../../toolkit/avatars/getUserPic';
import { preloadImg } from '../../../toolkit/images/preloadImages';
import { cssURL } from '../../../toolkit/theme/css';
import { getPicture, getPreviewData, getVariant } from '../../post/getPicture';
import { getShownUser } from '../../post/PostAuthorPicture';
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

  const { width, height } = picture;
  const look = isDetail ? 'in-post' : isLarge || isPicture ? 'big' : 'small';
  const hasSize = Boolean(variant.width && variant.height);
  // Small pictures are the background of their box.
  const hasImageElement = hasSize && (isDetail || isLarge || (isPicture && vel.compact));
  const box = element(hasImageElement ? 'div' : 'figure', `post-image post-media ${look}`);
  const copy = hasSize ? getSmallCopy(variant.url, picture) : undefined;
  if (hasImageElement && copy) box.append(createPicture(card, picture, copy));
  else paint(box, card, [picture.src, copy]);
  if (look === 'small') Object.assign(box.style, { width: `${width}px`, height: `${height}px` });
  else box.style.aspectRatio = String(Math.max(mediaUtil.RATIO_16_9, width / height));
  return withPostLink(card, box, '', -1);
}

type Picture = NonNullable<ReturnType<typeof getPicture>>;

const describe = ({ post }: Card) => post.imageCaption || post.title || '';

/** A picture of its own; that of a post in full opens the viewer. */
function createPicture(card: Card, { src, width, height, variant }: Picture, copy: string): HTMLElement {
  const text = describe(card);
  const image = element('img', '', [], { width, height, alt: text, tabindex: -1 });
  if (card.isDetail) {
    const viewer = {
      role: 'button',
      tabindex: 0,
      title: text,
      alt: `${i18n.get('PhotoSwipe.controls.fullscreen')}: ${text}`,
      ...getPreviewData(card.post.image?.original ?? variant),
    };
    for (const [name, value] of Object.entries(viewer)) image.setAttribute(name, String(value));
  }
  showWhenLoaded(image, src, copy);
  return image;
}

/** Fills the box with a picture, above a small copy of it that is there sooner. */
function paint(box: HTMLElement, card: Card, addresses: (string | undefined)[]): void {
  const isCut = Boolean(card.post.image?.crop);
  box.style.backgroundImage = addresses.flatMap((url) => (url ? cssURL(url) : [])).join(',');
  box.style.backgroundSize = isCut ? 'contain' : 'cover';
  box.classList.toggle('detail-crop', isCut);
  box.tabIndex = -1;
  box.setAttribute('role', 'img');
  box.setAttribute('aria-label', describe(card));
}

/** The address of a copy that is 30 pixels wide. */
function getSmallCopy(url: string, { width, height }: Size): string {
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
  const picture = getUserPic(getShownUser(card.post), vel.compact ? 40 : 45, true, 2);
  const link = authorLink(card, 'news-feed-post-author', [picture], -1);
  if (!card.post.author) link.setAttribute('aria-hidden', 'true');
  return link;
}
