import { type ReactElement, type ReactNode, useEffect, useRef, useState } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { Loader } from '../../toolkit/loader/Loader';
import { cssURL } from '../../toolkit/theme/css';
import { ActiveVideoPlayer } from './ActiveVideoPlayer';
import { ReactPlayer } from './ReactPlayer';
import './contentVideo.css';
import { movingImageSupport } from './movingImageSupport';
import { StyledPlayButton, StyledVideo, StyledVideoPlaceholder } from './videoStyles';

interface ContentVideoState {
  active: boolean;
}

export interface ContentVideoProps {
  url?: string;
  thumbnailUrl?: string;
  /** Starts and stops the video from outside. */
  active?: boolean;
  /** With a smaller play button, and its picture in the flow of the page. */
  small?: boolean;
  /** Size of the box in pixels; without one it fills the width. */
  width?: number;
  height?: number;
  className?: string;
  /** Shown in place of everything when there is nothing that can be played. */
  fallback?: ReactElement | null;
  /** Plays what can't be played in this place. */
  playElsewhere?: () => void;
  /** Puts the content into another box. */
  customRenderFunc?: (state: ContentVideoState, content: ReactNode) => ReactElement | null;
  /** Called at the beginning, and whenever the video starts or stops. */
  stateChangeCallback?: (state: ContentVideoState) => void;
}

interface VideoPlaceholderProps extends Pick<ContentVideoProps, 'thumbnailUrl' | 'small'> {
  onPlay?: () => void;
}

/** The picture of a video; without a way to play it, only that. */
function VideoPlaceholder({ thumbnailUrl, small, onPlay }: VideoPlaceholderProps) {
  const translate = useTranslate();
  return (
    <StyledVideoPlaceholder
      $small={small}
      style={thumbnailUrl ? { backgroundImage: cssURL(thumbnailUrl) } : undefined}
      onClick={onPlay}
    >
      {onPlay && (
        <StyledPlayButton
          className="play"
          char={IconGlyph.play}
          label={translate('video.play')}
          $small={small}
        />
      )}
    </StyledVideoPlaceholder>
  );
}

/** Whether the address can be played. What the branch's own video platform has is known only once that was asked. */
function usePlayable(url?: string): { isPlayable: boolean; isAsking: boolean } {
  const [askedFor, setAskedFor] = useState<string>();
  const isPlayable = !url || ReactPlayer.canPlay(url);
  const mustAsk = !isPlayable && !movingImageSupport.isInitialized() && askedFor !== url;
  useEffect(() => {
    if (!mustAsk) return;
    let isShown = true;
    void movingImageSupport.initializePlayer().then(() => isShown && setAskedFor(url));
    return () => {
      isShown = false;
    };
  }, [mustAsk, url]);
  return { isPlayable: Boolean(url) && isPlayable, isAsking: mustAsk };
}

/** A video of any kind: its picture, and in the same place its player once it is started. */
export function ContentVideo(props: ContentVideoProps) {
  const { url, thumbnailUrl, small, width, height, className, fallback, customRenderFunc } = props;
  const [active, setActive] = useState(props.active ?? false);
  const [wanted, setWanted] = useState(props.active);
  if (wanted !== props.active) {
    setWanted(props.active);
    if (props.active !== undefined) setActive(props.active);
  }
  const tell = useRef(props.stateChangeCallback);
  useEffect(() => {
    tell.current = props.stateChangeCallback;
  });
  useEffect(() => tell.current?.({ active }), [active]);
  const { isPlayable, isAsking } = usePlayable(url);

  if (isAsking) return <Loader asRelative />;
  if (!isPlayable && fallback !== undefined) return fallback;
  const picture = { thumbnailUrl, small };
  let content = <VideoPlaceholder {...picture} onPlay={() => setActive(true)} />;
  if (!isPlayable) content = <VideoPlaceholder {...picture} onPlay={props.playElsewhere} />;
  else if (active) content = <ActiveVideoPlayer url={url} thumbnailUrl={thumbnailUrl} />;
  if (customRenderFunc) return customRenderFunc({ active }, content);
  return (
    <StyledVideo className={className} $width={width} $height={height}>
      {content}
    </StyledVideo>
  );
}
