import { useEffect, useState } from 'react';
import { Loader } from '../../toolkit/loader/Loader';
import { cssURL } from '../../toolkit/theme/css';
import { movingImageSupport, type VideoPlayerConfig } from './movingImageSupport';
import { ReactPlayer } from './ReactPlayer';
import { BlurredFigure } from './videoStyles';

interface ActiveVideoPlayerProps {
  url?: string;
  thumbnailUrl?: string;
}

/** The button that started the video is gone, and with it the place of those who steer by keyboard. */
function takeFocus(player: { getInternalPlayer: () => unknown }): void {
  const video = player.getInternalPlayer();
  if (video instanceof HTMLElement && document.activeElement === document.body) video.focus();
}

/** A video that plays at once; what its player needs is asked for anew each time. */
export function ActiveVideoPlayer({ url = '', thumbnailUrl }: ActiveVideoPlayerProps) {
  const [config, setConfig] = useState<VideoPlayerConfig>();
  useEffect(() => {
    let isShown = true;
    void movingImageSupport.getPlayerConfig(url).then((found) => isShown && setConfig(found));
    return () => {
      isShown = false;
    };
  }, [url]);
  if (!config) return <Loader />;
  return (
    <>
      {thumbnailUrl && <BlurredFigure style={{ backgroundImage: cssURL(thumbnailUrl) }} />}
      <ReactPlayer
        className="content-video-player"
        url={url}
        controls
        playsinline
        playing
        width="100%"
        height="100%"
        config={config as object}
        onReady={takeFocus}
      />
    </>
  );
}
