import {
  MovingImageApi,
  type MovingImageConfig,
  type PlaybackToken,
} from '../../core/requests/clients/MovingImageApi';
import { MovingImage } from './MovingImage';
import { ReactPlayer } from './ReactPlayer';

/** What a player is told beside the address. */
export interface VideoPlayerConfig {
  movingimage?: PlaybackToken;
}

/** Lets the player component play the videos that the branch keeps on the outside video platform. */
export const movingImageSupport = {
  clientConfig: undefined as MovingImageConfig | undefined,
  initializerPromise: undefined as Promise<void> | undefined,
  playerInitialized: false,

  async getClientConfig(): Promise<MovingImageConfig> {
    const config = movingImageSupport.clientConfig ?? (await MovingImageApi.getInstance().getClientConfig());
    if (!config) throw new Error('No moving image client config set');
    movingImageSupport.clientConfig = config;
    return config;
  },

  async getWhitelabelDomain(): Promise<string | undefined> {
    return (await movingImageSupport.getClientConfig()).whitelabelDomain;
  },

  /** What plays the video of that address; without an answer, the player tries by itself. */
  async getPlayerConfig(address: string): Promise<VideoPlayerConfig> {
    const { videoId } = MovingImage.parseUrl(address);
    if (!videoId) return {};
    return MovingImageApi.getInstance()
      .getToken(videoId)
      .then(
        (movingimage) => ({ movingimage }),
        () => ({}),
      );
  },

  isInitialized: () => movingImageSupport.playerInitialized,

  /** Asks once for the branch's own domain; a branch without one is asked about again by the next video. */
  initializePlayer(): Promise<void> {
    movingImageSupport.initializerPromise ??= initialize();
    return movingImageSupport.initializerPromise;
  },
};

let isRegistered = false;

async function initialize(): Promise<void> {
  if (!isRegistered) ReactPlayer.addCustomPlayer(MovingImage as never);
  isRegistered = true;
  try {
    MovingImage.customDomain = await movingImageSupport.getWhitelabelDomain();
    movingImageSupport.playerInitialized = true;
  } catch {
    movingImageSupport.initializerPromise = undefined;
  }
}
