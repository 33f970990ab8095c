import { type Ref, useEffect, useImperativeHandle, useRef } from 'react';
import { sanitizeURL } from '../../core/dom/sanitize';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { VideoRecord } from '../../core/records/post';
import type { PostVideoHandle } from './PostDisplayOptionsContext';
import { PostVideoStyling } from './PostImageStyling';
import { BigStyledMedia, DetailStyledMedia, NakedStyledMedia, SmallStyledMedia } from './styledMedia';

interface PostVideoProps {
  video?: Pick<VideoRecord, 'url' | 'thumbnail'>;
  styling: PostVideoStyling;
  onPlayVideo?: () => void;
  onStopVideo?: () => void;
  /** Receives the means to stop the video. */
  ref?: Ref<PostVideoHandle>;
}

const figures = {
  [PostVideoStyling.LARGE]: BigStyledMedia,
  [PostVideoStyling.SMALL]: SmallStyledMedia,
  [PostVideoStyling.DETAIL]: DetailStyledMedia,
  [PostVideoStyling.NAKED]: NakedStyledMedia,
};

const classNames: { [Styling in PostVideoStyling]?: string } = {
  [PostVideoStyling.LARGE]: 'news-feed-post-video',
  [PostVideoStyling.SMALL]: 'news-feed-post-video',
  [PostVideoStyling.DETAIL]: 'news-detail-post-video',
};

/** The video of a post. It stops when a page opens above it. */
export function PostVideo({ video, styling, onPlayVideo, onStopVideo, ref }: PostVideoProps) {
  const player = useRef<HTMLVideoElement>(null);
  const resetVideo = () => {
    // Loading again brings the first picture back.
    if (player.current?.played.length) player.current.load();
    onStopVideo?.();
  };
  useImperativeHandle(ref, () => ({ resetVideo }));
  const reset = useRef(resetVideo);
  useEffect(() => {
    reset.current = resetVideo;
  });
  useEffect(() => navigationMgr.on('onOverlayOpened', () => reset.current()), []);

  if (!video?.url) return null;
  const Figure = figures[styling];
  return (
    <Figure className={classNames[styling]}>
      {/* biome-ignore lint/a11y/useMediaCaption: the records hold no captions. */}
      <video
        ref={player}
        src={sanitizeURL(video.url)}
        poster={video.thumbnail?.url}
        preload="none"
        controls
        playsInline
        // Going on after a pause is no new start.
        onPlay={({ currentTarget }) => currentTarget.played.length === 0 && onPlayVideo?.()}
      />
    </Figure>
  );
}
