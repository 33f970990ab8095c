/*
 * Turns the markup of a post into the element of its picture grid. The media found in it become
 * tiles and viewer previews, the shapes of the tiles decide the layout, and the rows go into one
 * box. That box listens for all its figures and keeps the previews for the viewer.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { startAddress } from '../../core/environment/startAddress';
import { zarn } from '../../core/registry/zarn';
import { openPhotos } from '../viewers/photo/openPhotos';
import { createMediaGrid } from './createMediaGrid';
import { getMediaBoxData } from './getMediaBoxData';
import { getMediaBoxFragments } from './getMediaBoxFragments';
import { getMediaBoxOptions } from './getMediaBoxOptions';
import type { MediaBoxPreview } from './MediaBoxItem';
import './mediaBox.css';

/**
 * The picture grid of a short post; false when its markup holds no media. Six tiles at most show, unless all are asked
 * for; the link, if there is one, becomes the last tile and says how many more there are.
 */
export function createMediaBox(
  markup: string,
  moreLink?: HTMLElement | null,
  showAll = false,
): HTMLElement | false {
  const fragments = getMediaBoxFragments(markup);
  const count = fragments.length;
  if (count === 0) return false;
  const width = Number.parseInt(fragments[0].getAttribute('width') ?? '', 10);
  const { items, previews } = getMediaBoxData(fragments, moreLink, showAll);
  const options = getMediaBoxOptions(items);
  // The class stops at 6 while `data-count` tells the full number: nine media give `count-6` and
  // 9.
  const box = domUtil.createEl('div', `media pig-grid count-${Math.min(count, 6)}`, null, {
    'data-count': count,
  });
  // A single upright picture would be too high at full width. With a ratio of 0.5 it gets at most
  // 210px, or its own width if that is less.
  if (count === 1 && options.averageRatio <= 1) {
    box.classList.add('portrait');
    if (width) box.style.maxWidth = `${Math.min(width, Math.round(420 * options.averageRatio))}px`;
  }
  box.append(...createMediaGrid(items, options));
  domUtil.on<MouseEvent | KeyboardEvent>(box, 'click keydown', 'figure', (event, figure) =>
    openViewer(event, figure, previews),
  );
  if (items.some(({ type }) => type === 'video')) {
    void zarn.load('VideoElementHandler').then((Handler) => new Handler(box, '.video:not(.replaced)'));
  }
  return box;
}

function openViewer(event: Event, figure: HTMLElement, previews: MediaBoxPreview[]): void {
  if (startAddress.embedMode === 'sharepoint' || !a11yUtil.isTriggerEvent(event)) return;
  if (figure.classList.contains('loading')) return;
  event.preventDefault();
  // `dataId` is the place among all the media, not among the previews: behind a video, the first
  // image has id 1 but index 0. Without a match, the viewer begins at the first.
  const position = previews.findIndex(({ dataId }) => String(dataId) === figure.dataset.id);
  void openPhotos(previews, Math.max(position, 0));
}
