/*
 * Renders the picture of a post in one of three forms: a small linked one, a big linked one for
 * feeds, and an unlinked figure with caption for the detail view. getPicture picks source, size
 * and backdrop; the same img element then goes into whichever box the styling asks for. Without a
 * picture nothing is rendered.
 */
import { PostImageStyling } from '../../content/posts/PostImageStyling';
import { PostLink } from '../../content/posts/PostLink';
import { BigStyledMedia, DetailStyledMedia, SmallStyledMedia } from '../../content/posts/styledMedia';
import { mediaUtil } from '../../core/dom/mediaUtil';
import { cssURL } from '../../toolkit/theme/css';
import { getPicture, getPreviewData } from './getPicture';
import type { PostModel } from './PostModel';
import './postTexts.css';

interface PostImageProps {
  post: PostModel;
  styling: PostImageStyling;
  /** The picture's box is always 16:9. */
  blurfill?: boolean;
  noCaption?: boolean;
}

/** The picture of a post. */
export function PostImage({ post, styling, blurfill, noCaption }: PostImageProps) {
  const { image, imageCaption, title, contentType } = post;
  const isSmall = styling === PostImageStyling.SMALL;
  const isDetail = styling === PostImageStyling.DETAIL;
  const picture = image && getPicture(image, { contentType, isLarge: !isSmall, blurfill });
  if (!picture) return null;
  // Width and height also shape the big box below: 1600 by 400 gives a ratio of 4 and a box just
  // as flat, while 600 by 800 gives 0.75 and is raised to 16:9, about 1.78.
  const { src, width, height, backdrop, variant } = picture;

  // The alternative text prefers the caption, then the title; the empty string marks the image as
  // decorative for screen readers.
  const element = (
    <img
      src={src}
      width={width}
      height={height}
      alt={imageCaption || title || ''}
      loading={isDetail ? undefined : 'lazy'}
      decoding="async"
      {...getPreviewData(image.original ?? variant)}
    />
  );
  // The small form takes the picture's own size in pixels and leaves out the backdrop, so it
  // returns before the ratio is worked out.
  if (isSmall) {
    return (
      <PostLink post={post} label={title || imageCaption}>
        <SmallStyledMedia className="news-feed-post-image" style={{ width, height }}>
          {element}
        </SmallStyledMedia>
      </PostLink>
    );
  }

  // Flat pictures get a flat box; none is higher than 16:9.
  const aspectRatio = blurfill ? mediaUtil.RATIO_16_9 : Math.max(mediaUtil.RATIO_16_9, width / height);
  // The backdrop comes first in the markup, so that the picture follows it.
  const content = (
    <>
      {backdrop && <div className="blurry" style={{ backgroundImage: cssURL(backdrop) }} />}
      {element}
    </>
  );
  if (!isDetail) {
    return (
      <PostLink post={post} label={title || imageCaption}>
        <BigStyledMedia className="news-feed-post-image" style={{ aspectRatio }}>
          {content}
        </BigStyledMedia>
      </PostLink>
    );
  }
  // noCaption leaves the caption out here, for instance where PostImageCaption is placed
  // separately.
  return (
    <figure className="news-detail-post-image-wrapper with-preview">
      <DetailStyledMedia className="news-detail-post-image" style={{ aspectRatio }}>
        {content}
      </DetailStyledMedia>
      {!noCaption && <PostImageCaption post={post} />}
    </figure>
  );
}

/** What a post's picture shows. */
export function PostImageCaption({ post }: { post: { imageCaption?: string } }) {
  // An empty caption yields null, so no empty figcaption is left in the figure.
  return post.imageCaption ? (
    <figcaption className="news-feed-post-image-caption">{post.imageCaption}</figcaption>
  ) : null;
}
