/*
 * Holds the uploader that the window's bundles share through `adapterSlot`; until
 * `setMediaAdapter` replaces it, uploads fail.
 */
import type { MediaRecord } from '../records/media';
import type { FileHandle } from '../runtime/fileHandle';
import { adapterSlot } from './adapterSlot';
import { ObservableValue } from './ObservableValue';

/** Stores picked files. */
export interface MediaAdapter {
  upload(file: FileHandle): Promise<MediaRecord>;
}

const slot = adapterSlot(
  'media',
  () =>
    new ObservableValue<MediaAdapter>({
      // Rejects rather than throws, so callers meet the failure where they await the upload.
      upload: () => Promise.reject(new Error('MediaAdapter.upload is not implemented')),
    }),
);

export const getMediaAdapter = slot.get;
export const setMediaAdapter = slot.set;
