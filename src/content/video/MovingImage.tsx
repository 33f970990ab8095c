/*
 * An adapter between the general player component and the platform's own player. The component
 * hands itself over on mounting, then load fetches the embed script and lets it build a player
 * inside the container. Until that player arrives, the methods for control do nothing and return
 * null. Addresses are read by static functions, so they can be judged without a player.
 */
import { Component, type CSSProperties } from 'react';
import { getSDK } from 'react-player/lib/utils';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { PlaybackToken } from '../../core/requests/clients/MovingImageApi';
import { randomText } from '../../core/util/randomText';

export interface VideoUrlInfo {
  videoId?: string;
  playerId?: string;
}

/** What the embed script of the platform offers. */
type PlatformPlayer = Record<string, ((...values: unknown[]) => unknown) | undefined>;
interface EmbedScript {
  Collection: { addPlayerById(containerId: string, options: object): void };
}

/** What the player component hands to the players of single platforms. */
interface PlayerProps {
  config: { movingimage?: PlaybackToken };
  display?: CSSProperties['display'];
  onMount(player: MovingImage): void;
  onReady(): void;
  onPlay(): void;
  onPause(): void;
  onEnded(): void;
  onError(error: unknown): void;
}

/** The addresses of the outside video platform: its player, the script that embeds it, and what that asks for videos. */
const getPlatform = () => {
  const { videoPlayer, videoEmbedScript, videoPlayAPI } = appEnvironment.system.webURLs;
  return { videoPlayer, videoEmbedScript, videoPlayAPI };
};

/** Plays videos of the outside video platform inside the general player component. */
export class MovingImage extends Component<PlayerProps> {
  static displayName = 'MovingImage';
  /** The branch's own domain on the platform. */
  static customDomain?: string;

  /**
   * The embed script finds its container by id, so several players on one page need different
   * ones.
   */
  private readonly containerId = `movingimage-player-${randomText(8)}`;
  private container: HTMLElement | null = null;
  private player?: PlatformPlayer;
  /**
   * What this class believes of the player's sound, needed because it is switched by a toggle.
   */
  private muted = false;

  /**
   * Compares with undefined, so an empty videoId passes, while a player address without `video-id`
   * does not.
   */
  static canPlay = (address: unknown): boolean => MovingImage.parseUrl(String(address)).videoId !== undefined;

  /**
   * Two forms are understood: the player's host with the ids as parameters, and the custom domain
   * with the id at the end of the path. All else gives an empty object.
   */
  static parseUrl(address: string): VideoUrlInfo {
    if (!URL.canParse(address)) return {};
    const { hostname, searchParams } = new URL(address);
    const { videoPlayer } = getPlatform();
    if (videoPlayer && hostname === new URL(videoPlayer).hostname) {
      // An empty parameter counts as absent.
      const read = (name: string) => searchParams.get(name) || undefined;
      return { videoId: read('video-id'), playerId: read('player-id') };
    }
    if (hostname !== MovingImage.customDomain) return {};
    // What follows the last slash, without the fragment: `/films/7?a=1#t=3` gives `7?a=1`, so the
    // query stays part of the id.
    return { videoId: address.slice(address.lastIndexOf('/') + 1).split('#')[0] };
  }

  override componentDidMount(): void {
    this.props.onMount(this);
  }

  async load(address: string): Promise<void> {
    const { videoPlayer, videoEmbedScript = '', videoPlayAPI } = getPlatform();
    // Taken from the props once for each load; the player keeps calling these handlers.
    const { config, onPlay, onPause, onEnded, onReady, onError } = this.props;
    // The playerId of the address serves only where the configuration brings none.
    const { videoId, playerId } = MovingImage.parseUrl(address);
    try {
      const { Collection } = await getSDK<EmbedScript>(videoEmbedScript, 'VideoPlayer');
      // The component may have been unmounted while the script was loading, and then there is no
      // element left to fill.
      if (!this.container) return;
      Collection.addPlayerById(this.containerId, {
        success: (player: PlatformPlayer) => {
          this.player = player;
          // Names of the platform's events on the left; its `canplay` is what the general
          // component knows as ready.
          const listeners = { play: onPlay, pause: onPause, ended: onEnded, canplay: onReady };
          for (const [type, listener] of Object.entries(listeners))
            player.registerEventListener?.(type, listener);
        },
        parameters: {
          videoId,
          playerId: config.movingimage?.playerId ?? playerId,
          token: config.movingimage?.token,
          configType: 'vmpro',
          apiUrl: videoPlayAPI,
          flashPath: videoPlayer,
        },
      });
    } catch (error) {
      // Failures of the script or of adding the player are reported here, so the promise of load
      // still resolves.
      onError(error);
    }
  }

  play = () => this.call('play');
  pause = () => this.call('pause');
  stop = () => this.call('stop');
  seekTo = (seconds: number) => this.call('forward', seconds);
  setVolume = (volume: number) => this.call('setVolume', volume);
  mute = () => this.setMuted(true);
  unmute = () => this.setMuted(false);
  setPlaybackRate = (rate: number) => this.call('setPlaybackRate', rate);
  setLoop = (isLoop: boolean) => this.call('setLoop', isLoop);
  getDuration = () => this.call('getDuration');
  getCurrentTime = () => this.call('getCurrentTime');
  getSecondsLoaded = () => this.call('getBufferedTime');

  override render() {
    return (
      <div style={{ width: '100%', height: '100%', display: this.props.display }}>
        <div
          id={this.containerId}
          ref={(element) => {
            this.container = element;
          }}
        />
      </div>
    );
  }

  /**
   * Toggles only on a real change: calling mute twice toggles once. Before the player is there,
   * the wish is dropped and the record stays as it was.
   */
  private setMuted(muted: boolean): void {
    if (!this.player || muted === this.muted) return;
    this.call('togglemute');
    this.muted = muted;
  }

  /** Before the platform's player has come there is nothing to call. */
  private call(operation: string, ...values: unknown[]): unknown {
    // An operation that the player lacks gives null as well, while a result of 0 is kept.
    return this.player?.[operation]?.(...values) ?? null;
  }
}
