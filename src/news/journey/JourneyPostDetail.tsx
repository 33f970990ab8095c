/*
 * Lays out a journey's post as title, rich text and a footer with the date of receipt. It holds no
 * state: the page that loads the post passes it in, and a new post means a new rendering.
 */
import { FullscreenPreviewWrapper } from '../../content/FullscreenPreviewWrapper';
import { RichText } from '../../content/richText/RichText';
import { useTranslate } from '../../core/slots/i18nSlot';
import { formatDate } from '../../toolkit/dates/formatDate';
import { DetailStyledMeta, StyledPost } from '../../toolkit/frame/postDetail';
import { StyledFeedHeadline } from '../post/PostHeadline';
import type { JourneyPost } from './JourneyPost';
import './journeyPost.css';

/** A journey's post in full. */
export function JourneyPostDetail({ post }: { post: JourneyPost }) {
  const translate = useTranslate();
  const { title, content, receivedAt, isPreview } = post;
  // Nobody has received a preview, so today stands in. Otherwise receivedAt is set, because
  // JourneyPost treats a post without it as a preview.
  const date = isPreview ? new Date() : receivedAt;
  // Title and content are empty strings when missing, which leaves out the whole header or text
  // instead of an empty element.
  return (
    <FullscreenPreviewWrapper>
      <StyledPost className="journey-post-detail" tabIndex={0}>
        {title && (
          <header>
            <StyledFeedHeadline className="journey-post-headline">{title}</StyledFeedHeadline>
          </header>
        )}
        {content && <RichText content={content} />}
        <footer>
          <DetailStyledMeta className="journey-post-meta">
            <p>
              {translate('journeys.post.meta.received')}{' '}
              <time dateTime={receivedAt}>
                {formatDate(date, { relative: false, dateTimeSeparator: translate('post.meta.date.at') })}
              </time>
            </p>
          </DetailStyledMeta>
        </footer>
      </StyledPost>
    </FullscreenPreviewWrapper>
  );
}
