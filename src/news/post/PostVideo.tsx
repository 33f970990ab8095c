import type { VideoRecord } from '../../core/records/post';
import type { PostDisplayOptions } from './PostDisplayOptionsContext';
import type { PostVideoStyling } from './PostImageStyling';

interface PostVideoProps {
  video?: Pick<VideoRecord, 'url' | 'thumbnail'>;
  styling: PostVideoStyling;
  onPlayVideo?: () => void;
  onStopVideo?: () => void;
  /** Receives the means to stop the video. */
  ref?: PostDisplayOptions['registerVideo'];
}

/** The video of a post. */
export function PostVideo(_props: PostVideoProps) {
  return null;
}
