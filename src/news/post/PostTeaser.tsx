/*
 * Shows a post's teaser markup, as a plain section in the post itself or with a link for reading
 * on when it stands on a card. One handler serves both click and key on the section and sends the
 * reader to the post, while links inside keep their own behaviour.
 */
import type { KeyboardEvent, MouseEvent } from 'react';
import { PostLink } from '../../content/posts/PostLink';
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { useTranslate } from '../../core/slots/i18nSlot';
import type { PostModel } from './PostModel';
import './postTexts.css';

interface PostTeaserProps {
  post: PostModel;
  isDetail?: boolean;
  /** A click anywhere on the teaser opens the post. */
  clickable?: boolean;
}

/** The text of a post on its card, or the introduction of the post itself. */
export function PostTeaser({ post, isDetail, clickable }: PostTeaserProps) {
  const translate = useTranslate();
  const { teaser, title } = post;
  // A card without a teaser still appears if it has to carry the link for reading on; the post
  // itself has no such link, so nothing is left to show.
  if (!teaser && (isDetail || !post.shouldRenderReadMore)) return null;
  const open = (event: MouseEvent | KeyboardEvent) => {
    // The event bubbles up from links in the markup and from the one for reading on; handling it
    // here as well would navigate a second time.
    const isForLink = (event.target as Element).closest('a');
    if (isForLink || !a11yUtil.isTriggerEvent(event)) return;
    event.preventDefault();
    navigationMgr.goTo(post.link);
  };
  const opening = clickable && { onClick: open, onKeyDown: open };
  const markup = { dangerouslySetInnerHTML: { __html: teaser } };
  const classes = (name: string) => (clickable ? `${name} clickable` : name);
  // React refuses an element that has both raw markup and children, so only this section holds the
  // markup itself; the card needs a span for it beside the link.
  if (isDetail) return <section className={classes('news-detail-post-teaser')} {...opening} {...markup} />;
  return (
    <section className={classes('news-feed-post-teaser')} {...opening}>
      <span {...markup} />
      {post.shouldRenderReadMore && (
        <>
          {' '}
          <PostLink post={post} title={title && translate('feed.read-more.about', title)}>
            <span className="read-more branch-colored">{translate('feed.read-more')}</span>
          </PostLink>
        </>
      )}
    </section>
  );
}
