import { element } from '../../core/dom/element';
import type { VideoRecord } from '../../core/records/post';
import { i18n } from '../../core/texts/i18n';

/** A part of the video dialog in which a video is made. */
export interface VideoStep {
  getVideo(): VideoRecord;
  /** Ends its uploads. */
  dispose(): void;
}

/** What a step tells the dialog around it. */
export interface VideoStepOwner {
  /** The video has changed; says whether there is one. */
  onChange(hasVideo: boolean): void;
  /** A file is on its way; a save would go without it. */
  onUpload(): void;
  onUploadEnd(): void;
}

/** A column of a step with its title and description, by their keys; small screens have room for one of them. */
export function createVideoColumn(
  parent: HTMLElement,
  name: string,
  { title, description }: { title?: string; description?: string },
): HTMLElement {
  const column = element('div', `column column-${name}`, [
    title && element('h5', '', [i18n.get(title)]),
    description && element('p', '', [i18n.get(description)]),
  ]);
  parent.append(column);
  return column;
}
