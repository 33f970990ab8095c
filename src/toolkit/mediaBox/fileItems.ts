/*
 * Describes attachments and videos as grid tiles. Both read what they need from the post's
 * fragment and build a new element for the tile to hold, so the fragment itself is not shown. A
 * preview is taken from the background style, and without one the class "no-bg" marks the element.
 */
import { element } from '../../core/dom/element';
import { imgIsTransformable } from '../../core/dom/imageService';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { sanitize } from '../../core/dom/sanitize';
import { imageUrlPattern } from '../../core/dom/urlPatterns';
import { featureFlags } from '../../core/environment/featureFlags';
import { i18n } from '../../core/texts/i18n';
import { IconGlyph } from '../icons/IconGlyph';
import { getUrlFileParts } from '../text/addresses';
import { getFileClass } from '../text/getFileClass';
import { cssURL, readCSSURL } from '../theme/css';
import type { MediaBoxItem } from './MediaBoxItem';

/**
 * Files tell no size of their own, so they all count as 16:9 when the rows are filled.
 */
const base = { aspectRatio: mediaUtil.RATIO_16_9, figureTagName: 'div' } as const;

/** The address in an element's background style, empty without one. */
const getBackground = (element: HTMLElement | null) => readCSSURL(element?.style.backgroundImage ?? '') ?? '';

/** The tile of an attached file: its preview with its name, else its type. */
export function createAttachmentItem(fragment: HTMLElement): MediaBoxItem {
  const href = fragment.getAttribute('href') ?? '';
  const name = fragment.querySelector('.title, .inner small')?.textContent ?? '';
  const title = name ? getUrlFileParts(name, 'name') : fragment.title;
  const extension = getUrlFileParts(href, 'extension');
  // With a preview, its address becomes the `filename` that the grid draws behind the link.
  // Without one, `filename` is the file's address, but "no-bg" keeps the grid from drawing it.
  const preview = getBackground(fragment.querySelector('.preview'));
  const classes = ['clickable', getFileClass(extension), preview ? '' : 'no-bg'].filter(Boolean);
  // Without a name or title, the label falls back to the extension in capitals, as PDF for "pdf".
  // The name comes from the post's markup, hence `sanitize`.
  const label = element('span', 'label', [sanitize(title || extension.toUpperCase(), 'flat')]);
  return {
    ...base,
    type: 'attachment',
    filename: preview || href,
    classExtensions: ['item', 'attachment', ...classes],
    title,
    el: element('a', classes.join(' '), [label], { href, title, target: '_blank', rel: 'noopener' }),
  };
}

/** The tile of a video: its picture, if that is one, under a play button. */
export function createVideoItem(fragment: HTMLElement): MediaBoxItem {
  const { title } = fragment;
  const background = getBackground(fragment);
  // The pattern gets the address without its query: "a.jpg?x=1" is tested as "a.jpg".
  const isPicture = imgIsTransformable(background) || imageUrlPattern().test(background.split('?')[0]);
  const preview = isPicture ? background : '';
  const classes = [
    'item',
    'video',
    'clickable',
    featureFlags.has('ostrelan_news_feed') ? '' : 'pig-video',
    preview ? '' : 'no-bg',
  ];
  // The button shows nothing but a glyph, so it needs a spoken name.
  const named = { type: 'button', 'aria-label': i18n.get('video.play') };
  const button = element('button', 'vel-icon vel-icon-play no-styles', [IconGlyph.play], named);
  // `filename` stays empty because the picture is set in the element's own style; the grid draws
  // backgrounds for attachments only.
  return {
    ...base,
    type: 'video',
    filename: '',
    classExtensions: ['item', 'video', 'clickable'],
    title,
    el: element('div', classes.filter(Boolean).join(' '), [element('span', 'label', [button])], {
      title,
      'data-url': fragment.getAttribute('data-url'),
      'data-html': fragment.getAttribute('data-html'),
      'data-preview': preview || null,
      style: preview ? `background-image: ${cssURL(preview)}` : null,
    }),
  };
}
