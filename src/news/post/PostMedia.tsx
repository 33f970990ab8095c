/*
 * Chooses what stands in the media place of a post: a video first, else the picture, else an empty
 * box or nothing. One size name, worked out from the props, selects both the styling and the empty
 * box, so the three cases take up matching places. The video is also handed to the surrounding
 * display options through registerVideo.
 */
import { useContext } from 'react';
import { PostDisplayOptionsContext } from '../../content/posts/PostDisplayOptionsContext';
import { PostImageStyling } from '../../content/posts/PostImageStyling';
import { PostVideo } from '../../content/posts/PostVideo';
import { BigStyledMedia, DetailStyledMedia, SmallStyledMedia } from '../../content/posts/styledMedia';
import { PostImage } from './PostImage';
import type { PostModel } from './PostModel';

export interface PostMediaProps {
  post: PostModel;
  isDetail?: boolean;
  /** Shows the picture across the whole card. */
  useBigMedia?: boolean;
  /** Keeps the place of a picture that isn't there. */
  renderDummyIfEmpty?: boolean;
  noCaption?: boolean;
  onPlayVideo?: () => void;
  onStopVideo?: () => void;
}

/**
 * The keys must match those of PostImageStyling, since one size looks up both.
 */
const dummies = { DETAIL: DetailStyledMedia, LARGE: BigStyledMedia, SMALL: SmallStyledMedia };

/** The video or the picture of a post. */
export function PostMedia(props: PostMediaProps) {
  const { post, isDetail, useBigMedia, renderDummyIfEmpty, noCaption, onPlayVideo, onStopVideo } = props;
  const { registerVideo } = useContext(PostDisplayOptionsContext);
  const { video, image } = post;
  // The detail view wins over useBigMedia when both are set.
  const size = isDetail ? 'DETAIL' : useBigMedia ? 'LARGE' : 'SMALL';
  const styling = PostImageStyling[size];
  if (video) {
    return (
      <PostVideo
        ref={registerVideo}
        video={video}
        styling={styling}
        onPlayVideo={onPlayVideo}
        onStopVideo={onStopVideo}
      />
    );
  }
  // A caller that wants empty places kept also gets its pictures blur-filled, through the same
  // prop.
  if (image)
    return <PostImage post={post} styling={styling} blurfill={renderDummyIfEmpty} noCaption={noCaption} />;
  const Dummy = dummies[size];
  return renderDummyIfEmpty ? <Dummy className="news-feed-post-media-dummy" /> : null;
}
