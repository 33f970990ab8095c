import { featureFlags } from '../../environment/featureFlags';
import type { MediaRecord } from '../../records/media';
import type { FileHandle } from '../../runtime/fileHandle';
import { MovingImageUploadClient } from './MovingImageUploadClient';
import { getMediaType, mediaMetaHeader } from './mediaMeta';
import { UploadClient } from './UploadClient';

/** Stores files that users add to posts, pages and comments. */
export class MediaUploadClient extends UploadClient {
  private static instance?: MediaUploadClient;

  static getInstance(): MediaUploadClient {
    MediaUploadClient.instance ??= new MediaUploadClient({ pathPrefix: '/api/media' });
    return MediaUploadClient.instance;
  }

  /** Stores a picked file; videos go to the outside platform when the branch uses it. */
  async upload(file: FileHandle, signal?: AbortSignal): Promise<MediaRecord> {
    const type = getMediaType(file);
    if (type === 'video' && featureFlags.has('moving_image')) {
      const client = MovingImageUploadClient.getInstance();
      if ((await client.getClientConfig())?.uploadEnabled) return client.upload(file, signal);
    }
    return this.post({ headers: mediaMetaHeader(file, type), body: file, signal });
  }
}
