import type { KeyboardEvent, MouseEvent } from 'react';
import styled from 'styled-components';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import { PostLink } from './PostLink';
import type { PostModel } from './PostModel';

interface PostTeaserProps {
  post: PostModel;
  isDetail?: boolean;
  /** A click anywhere on the teaser opens the post. */
  clickable?: boolean;
}

const Teaser = styled.section`
  margin-top: var(--space-2);
  font-size: 15px;
  line-height: 1.5;
  overflow-wrap: break-word;
  text-wrap: pretty;

  .news-feed-post-link {
    text-decoration: none;
  }

  .news-feed-post-link:hover {
    text-decoration: underline;
  }

  p {
    margin: 0 0 0.5em;
  }

  /* What follows the text stands on its last line. */
  span > p:last-child {
    display: inline;
  }

  .read-more {
    color: var(--accent-strong);
    font-style: italic;
    white-space: nowrap;
  }

  .read-more::after {
    content: ' »' / '';
  }

  /* The picture of an update's author belongs to the lines above. */
  .news-feed-post-type-updates & {
    clear: both;
    padding-top: var(--space-1);
  }

  .small-media & {
    min-height: 100px;
  }

  .compact .small-media & {
    min-height: 80px;
  }
`;

const DetailTeaser = styled.section`
  margin-top: var(--space-3);
  font-size: 18px;
  line-height: 1.3;
`;

/** The text of a post on its card, or the introduction of the post itself. */
export function PostTeaser({ post, isDetail, clickable }: PostTeaserProps) {
  const translate = useTranslate();
  const { teaser, title } = post;
  if (!teaser) return null;
  const open = (event: MouseEvent | KeyboardEvent) => {
    const isForLink = (event.target as Element).closest('a');
    if (isForLink || !a11yUtil.isTriggerEvent(event)) return;
    event.preventDefault();
    navigationMgr.goTo(post.link);
  };
  const opening = clickable && { onClick: open, onKeyDown: open };
  const markup = { dangerouslySetInnerHTML: { __html: teaser } };
  const classes = (name: string) => (clickable ? `${name} clickable` : name);
  if (isDetail)
    return <DetailTeaser className={classes('news-detail-post-teaser')} {...opening} {...markup} />;
  return (
    <Teaser className={classes('news-feed-post-teaser')} {...opening}>
      <span {...markup} />
      {post.shouldRenderReadMore && (
        <>
          {' '}
          <PostLink post={post} title={title && translate('feed.read-more.about', title)}>
            <span className="read-more branch-colored">{translate('feed.read-more')}</span>
          </PostLink>
        </>
      )}
    </Teaser>
  );
}
