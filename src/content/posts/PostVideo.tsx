import { type ReactNode, type Ref, Suspense, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { VideoRecord } from '../../core/records/post';
import { cssURL } from '../../toolkit/theme/css';
import { lazyPart } from '../../toolkit/ui/lazyPart';
import type { PostVideoHandle } from './PostDisplayOptionsContext';
import { PostVideoStyling } from './PostImageStyling';
import { BigStyledMedia, DetailStyledMedia, NakedStyledMedia, SmallStyledMedia } from './styledMedia';

interface PostVideoProps {
  video?: Pick<VideoRecord, 'url' | 'thumbnail'>;
  styling: PostVideoStyling;
  /** Plays a video that has no player of its own. */
  playElsewhere?: () => void;
  onPlayVideo?: () => void;
  /** Called when something else has stopped the video. */
  onStopVideo?: () => void;
  /** Receives the means to stop the video. */
  ref?: Ref<PostVideoHandle>;
}

/** Feeds show their posts before the code has come that plays videos. */
const ContentVideo = lazyPart(async () => (await import('../video/ContentVideo')).ContentVideo);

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

/** Behind the player the picture is blurred, so a few pixels of it are enough. */
const tiny = { width: 10, height: 10, cMode: 'fill', format: 'jpg', adjustToRetina: true } as const;

/** The video of a post. It stops when a page opens above it. */
export function PostVideo({ video, styling, playElsewhere, ref, ...callbacks }: PostVideoProps) {
  const [isActive, setActive] = useState(false);
  const owner = useRef(callbacks);
  useEffect(() => {
    owner.current = callbacks;
  });
  const [handle] = useState<PostVideoHandle>(() => ({
    resetVideo() {
      setActive(false);
      owner.current.onStopVideo?.();
    },
  }));
  useImperativeHandle(ref, () => handle, [handle]);
  useEffect(() => navigationMgr.on('onOverlayOpened', handle.resetVideo), [handle]);

  if (!video?.url) return null;
  const Figure = figures[styling];
  const thumbnail = video.thumbnail?.url ?? '';
  const inFigure = (content?: ReactNode) => <Figure className={classNames[styling]}>{content}</Figure>;
  const follow = ({ active }: { active: boolean }) => {
    if (active && !isActive) callbacks.onPlayVideo?.();
    setActive(active);
  };
  const poster = thumbnail && <div className="poster" style={{ backgroundImage: cssURL(thumbnail) }} />;
  return (
    <Suspense fallback={inFigure(poster)}>
      <ContentVideo
        small={styling === PostVideoStyling.SMALL}
        url={video.url}
        thumbnailUrl={isActive ? mediaUtil.resizeImage(thumbnail, tiny) : thumbnail}
        active={isActive}
        playElsewhere={playElsewhere}
        customRenderFunc={(_, content) => inFigure(content)}
        stateChangeCallback={follow}
      />
    </Suspense>
  );
}
