import { loadImages } from '../../toolkit/images/loadImages';

/** Shows what is written in widgets whose code can't be downloaded: better their texts and pictures than nothing. */
export function showWithoutCode(part: HTMLElement): void {
  part.classList.add('without-widget-code');
  loadImages(part, true);
}
