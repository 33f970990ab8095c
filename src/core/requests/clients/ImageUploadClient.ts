import type { MediaImage } from '../../records/media';
import type { FileHandle } from '../../runtime/fileHandle';
import { RuntimeFormData } from '../../runtime/RuntimeFormData';
import { UploadClient } from './UploadClient';

/** Stores pictures and gets them back in several sizes. */
export class ImageUploadClient extends UploadClient {
  private static instance?: ImageUploadClient;

  static getInstance(): ImageUploadClient {
    ImageUploadClient.instance ??= new ImageUploadClient({ pathPrefix: '/upload/images' });
    return ImageUploadClient.instance;
  }

  /** Stores a picked picture; `type` says what it is for. */
  async uploadImage(type = 'simple', file?: FileHandle | null, signal?: AbortSignal): Promise<MediaImage> {
    if (!file?.mimeType().includes('image')) {
      throw Object.assign(new Error('The file is no picture'), { type: 'FileUpload.wrong-type' });
    }
    const body = new RuntimeFormData();
    body.append('image', file);
    body.append('type', type);
    return this.post({ body, signal });
  }
}
