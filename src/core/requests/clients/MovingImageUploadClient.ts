/*
 * Uploads a video in three steps that depend on each other: a first post gets uploadId and
 * uploadUrl, the bytes go to that URL in chunks, and a second post with the uploadId gives the
 * MediaRecord. MediaUploadClient looks at the client configuration before it hands a file over.
 */
import type { MediaRecord } from '../../records/media';
import type { FileHandle } from '../../runtime/fileHandle';
import { ApiClient } from '../ApiClient';
import { path } from '../path';
import { getMovingImageConfig, type MovingImageConfig, type PlaybackToken } from './MovingImageApi';
import { uploadInChunks } from './uploadInChunks';

/** Stores videos on the outside video platform. */
export class MovingImageUploadClient extends ApiClient {
  private static instance?: MovingImageUploadClient;

  static getInstance(): MovingImageUploadClient {
    MovingImageUploadClient.instance ??= new MovingImageUploadClient({ pathPrefix: '/api/movingimage' });
    return MovingImageUploadClient.instance;
  }

  getClientConfig(): Promise<MovingImageConfig | null> {
    return getMovingImageConfig(this);
  }

  getToken(videoId: string): Promise<PlaybackToken> {
    return this.post({ endpoint: '/token', body: { videoId } });
  }

  async upload(file: FileHandle, signal?: AbortSignal): Promise<MediaRecord> {
    const mimeType = file.mimeType();
    if (!mimeType.startsWith('video')) {
      throw new Error(`Can only upload videos to moving image, received: ${mimeType}`);
    }
    const body = { fileName: file.fileName() ?? 'unnamed' };
    const { uploadId, uploadUrl } = await this.post<{ uploadId: string; uploadUrl: string }>({
      endpoint: '/upload',
      body,
      signal,
    });
    // The closing post must wait for every chunk. When uploadChunk finds the signal aborted, this
    // await never settles, so neither the closing post nor an error follows.
    await uploadInChunks(uploadUrl, await file.toBlob(), signal);
    return this.post({ endpoint: path`/upload/${uploadId}`, body, signal });
  }
}
