/*
 * Draws one slide from a post and the display options in the context, which the slider around it
 * provides. The store's copy of the post wins over the one passed in, so changes made elsewhere
 * show up here. A video that starts changes the slide's own look and is also reported through the
 * context, so that the slider can stop moving.
 */
import { type ReactNode, useContext, useMemo, useState } from 'react';
import { PostDisplayOptionsContext } from '../../content/posts/PostDisplayOptionsContext';
import type { Post } from '../../core/records/post';
import { selectPost } from '../../core/store/postSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { FeedChannelLink } from '../post/FeedChannelLink';
import { PostHeadline, PostKicker } from '../post/PostHeadline';
import { PostMedia } from '../post/PostMedia';
import { PostModel } from '../post/PostModel';
import { PostSocialFooter } from '../post/PostSocialFooter';
import { PostTeaser } from '../post/PostTeaser';
import './newsSlide.css';

/** A post as the slider shows it: its picture, and over the lower part of that what it is about. */
export function NewsSlide({ data }: { data: Post }) {
  const record = useAppStore((state) => selectPost(state, data.id)) ?? data;
  // The model is built anew just when the record is replaced, and not when a video starts or
  // stops.
  const post = useMemo(() => new PostModel(record), [record]);
  const { contentType, id, channelId, channel } = post;
  const { showChannelNames, showKicker, showTeaser, showSocialActions, onVideoStartPlaying } =
    useContext(PostDisplayOptionsContext);
  // Local to the slide: it merely sets the class is-playing on the picture's wrapper. Stopping a
  // video resets this and tells the slider nothing.
  const [isPlaying, setPlaying] = useState(false);
  const startVideo = () => {
    setPlaying(true);
    onVideoStartPlaying?.();
  };
  // Conditions that fail leave false or undefined in the list. Filtering them out makes the length
  // below reliable: with channel names asked for but no channel and no kicker, it is 0 and the
  // wrapper is left out.
  const topics: ReactNode[] = [
    showChannelNames && channel && <FeedChannelLink key="channel" channel={channel} />,
    showKicker && post.kicker && <PostKicker key="kicker" post={post} />,
  ].filter(Boolean);
  return (
    <article
      className={`slide-post slide-post-type-${contentType}`}
      data-post-id={id}
      data-channel-id={channelId}
      // biome-ignore lint/a11y/noNoninteractiveTabindex: who reads by keyboard comes to each post first.
      tabIndex={0}
    >
      <div className={isPlaying ? 'news-slider-media-wrapper is-playing' : 'news-slider-media-wrapper'}>
        <PostMedia
          post={post}
          useBigMedia
          noCaption
          renderDummyIfEmpty
          onPlayVideo={startVideo}
          onStopVideo={() => setPlaying(false)}
        />
      </div>
      <div className="news-slider-content-wrapper">
        <div className="news-slider-header-wrapper">
          {topics.length > 0 && <div className="news-slider-topics">{topics}</div>}
          {contentType === 'articles' && <PostHeadline post={post} />}
        </div>
        {(showTeaser || showSocialActions) && (
          <div className="news-slider-body-wrapper">
            {showTeaser && <PostTeaser post={post} clickable />}
            {showSocialActions && <PostSocialFooter post={post} showLabel={false} />}
          </div>
        )}
      </div>
    </article>
  );
}
