/*
 * Sorts the media of a post into tiles and, for images, previews. Both are made in one pass, and
 * an image's tile and preview share the same `dataId`, by which a click finds its picture. When
 * there are too many media, the rest are cut off and, given a link, counted in a last tile.
 */
import { element } from '../../core/dom/element';
import { mediaUtil, type Size } from '../../core/dom/mediaUtil';
import { i18n } from '../../core/texts/i18n';
import { getSharpSize } from '../images/getSharpSize';
import { createAttachmentItem, createVideoItem } from './fileItems';
import type { MediaBoxItem, MediaBoxPreview } from './MediaBoxItem';

const MAX_TILES = 6;

/** The tiles of the picture grid, and the images among them for the photo viewer. */
export function getMediaBoxData(
  fragments: HTMLElement[],
  moreLink?: HTMLElement | null,
  showAll = false,
): { items: MediaBoxItem[]; previews: MediaBoxPreview[] } {
  const isCut = !showAll && fragments.length > MAX_TILES;
  // The link takes one of the six places: nine media give five tiles and "+4". Without a link, six
  // tiles show and nothing tells of the other three.
  const count = isCut ? MAX_TILES - (moreLink ? 1 : 0) : fragments.length;
  const previews: MediaBoxPreview[] = [];
  // The position counts every fragment, so ids have gaps where files or videos stand between
  // images. A fragment of no known kind gives an empty array, which `flatMap` drops.
  const items = fragments.slice(0, count).flatMap((fragment, position) => {
    fragment.remove();
    if (fragment.matches('img, figure[data-src]')) {
      const { item, preview } = createImageItem(fragment, position);
      previews.push(preview);
      return item;
    }
    if (fragment.matches('.video')) return createVideoItem(fragment);
    return fragment.matches('.attachment') ? createAttachmentItem(fragment) : [];
  });
  if (isCut && moreLink) items.push(createMoreItem(moreLink, fragments.length - count));
  return { items, previews };
}

function createImageItem(
  image: HTMLElement,
  dataId: number,
): { item: MediaBoxItem; preview: MediaBoxPreview } {
  // The first attribute that isn't empty wins, so the order of the names is their rank.
  const read = (...names: string[]) => names.map((name) => image.getAttribute(name)).find(Boolean) ?? '';
  // "640px" reads as 640; a missing or unreadable size becomes 0.
  const [width, height] = ['width', 'height'].map((name) => Number.parseInt(read(name), 10) || 0);
  // Both sides are needed for a ratio. Otherwise the tile counts as 16:9 and the preview gets 0 by
  // 0. A picture of 400 by 8000 has 0.05, which is raised to 0.1.
  const hasSize = width > 0 && height > 0;
  const size = hasSize ? limitSize({ width, height }) : undefined;
  const title = read('title', 'alt');
  const src = read('data-original-src', 'src', 'data-src');
  return {
    item: {
      type: 'image',
      filename: read('data-base-src') || src,
      // No picture may push the posts below it out of reach.
      aspectRatio: hasSize ? Math.max(width / height, 0.1) : mediaUtil.RATIO_16_9,
      classExtensions: ['item', 'img', 'clickable'],
      title,
      figureTagName: 'figure',
      dataId,
      ...size,
    },
    preview: { src, w: size?.width ?? 0, h: size?.height ?? 0, title, dataId },
  };
}

/** No more pixels than the screen can show of the image. */
function limitSize(full: Size): Size {
  const screen = mediaUtil.getMaxScreenContentDimensions();
  const fitted = mediaUtil.getPreviewSize(full.width, full.height, screen.width, screen.height);
  return getSharpSize(full, fitted);
}

function createMoreItem(link: HTMLElement, count: number): MediaBoxItem {
  const text = element('span', '', [`+${count}`, element('br', ''), i18n.get('rendering.more')]);
  // Changes the link that was passed in and moves it into the tile; a second call with the same
  // link would add another label.
  link.append(element('span', 'label', [text]));
  link.classList.add('more', 'item');
  return {
    type: 'more',
    filename: '',
    aspectRatio: mediaUtil.RATIO_16_9,
    classExtensions: ['item', 'more', 'clickable'],
    title: '',
    el: link,
    figureTagName: 'div',
  };
}
