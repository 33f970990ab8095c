import { HttpStatusError } from '../errors';
import { RestClient } from '../RestClient';

/** How the branch uses the outside video platform. */
export interface MovingImageConfig {
  uploadEnabled?: boolean;
  whitelabelDomain?: string;
}

/** What the platform's player needs to play a video. */
export interface PlaybackToken {
  playerId: string;
  token: string;
}

/** The branch's configuration, null when it doesn't use the platform. */
export async function getMovingImageConfig(client: RestClient): Promise<MovingImageConfig | null> {
  try {
    return await client.get({ endpoint: '/clientconfig', disableDefaultErrorHandling: true });
  } catch (error) {
    if (error instanceof HttpStatusError && error.status === 404) return null;
    throw error;
  }
}

/** Lets videos of the outside platform be played. */
export class MovingImageApi extends RestClient {
  private static instance?: MovingImageApi;

  static getInstance(): MovingImageApi {
    MovingImageApi.instance ??= new MovingImageApi({ pathPrefix: '/api/movingimage' });
    return MovingImageApi.instance;
  }

  getClientConfig(): Promise<MovingImageConfig | null> {
    return getMovingImageConfig(this);
  }

  getToken(videoId: string): Promise<PlaybackToken> {
    return this.post({ endpoint: '/token', body: { videoId } });
  }
}
