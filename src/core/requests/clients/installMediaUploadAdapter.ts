import { setMediaAdapter } from '../../slots/mediaSlot';

/** Lets separately built parts of the client store files too. */
export function installMediaUploadAdapter(): void {
  setMediaAdapter({
    async upload(file) {
      const { MediaUploadClient } = await import('./MediaUploadClient');
      return MediaUploadClient.getInstance().upload(file);
    },
  });
}
