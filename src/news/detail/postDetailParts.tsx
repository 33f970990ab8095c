/*
 * Supplies the building blocks from which the layouts of a post in full are put together. Each
 * takes the same PostEntity and decides from its data whether it has anything to show; apart from
 * the frame, a part without content renders null, so layouts can place it without a check of their
 * own. Settings that belong to the surroundings rather than to the post, such as collapsed
 * galleries and channel links, come from React contexts.
 */
import { Fragment, type ReactNode, useContext } from 'react';
import { FullscreenPreviewWrapper } from '../../content/FullscreenPreviewWrapper';
import { RichText } from '../../content/richText/RichText';
import { sanitizeURL } from '../../core/dom/sanitize';
import { useTranslate } from '../../core/slots/i18nSlot';
import { ChannelDisplayOptionsContext } from '../../toolkit/feed/ChannelDisplayOptionsContext';
import { DetailStyledMeta, StyledPost } from '../../toolkit/frame/postDetail';
import { Icon } from '../../toolkit/icons/Icon';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { expandSmartTags } from '../../toolkit/text/renderSmartTags';
import { GalleryOptionsContext } from '../post/GalleryOptionsContext';
import { PostAuthorLink } from '../post/PostAuthorLink';
import type { PostEntity } from '../post/PostEntity';
import { PostChannelLink, PostPublishedDate } from '../post/PostMetaLine';
import './postDetail.css';

interface PostPartProps {
  post: PostEntity;
}

/** The element around a post in full; its pictures open in the photo viewer. */
export function PostDetailFrame({ post, children }: PostPartProps & { children: ReactNode }) {
  // Conditions that don't hold leave false or another empty value in this list, which the filter
  // below takes out. A post without badges, highlight or acknowledgement ends up with just the
  // first two classes.
  const classes = [
    'feed-post-detail',
    `feed-post-type-${post.contentType}`,
    post.hasBadges && 'with-badge',
    post.isHighlighted && 'with-highlight-badge',
    post.canAcknowledge && 'with-acknowledge-badge',
  ];
  // The class feed-post-detail and data-post-id are what findShown in keepReadersPlace searches
  // for, before it climbs from there to the enclosing wrapper. Renaming either would lose the
  // reader's place when a post changes, and whenFilmEnds would no longer find a running film.
  return (
    <FullscreenPreviewWrapper>
      <StyledPost
        className={classes.filter(Boolean).join(' ')}
        data-post-id={post.id}
        data-channel-id={post.channelId}
        tabIndex={0}
      >
        {children}
      </StyledPost>
    </FullscreenPreviewWrapper>
  );
}

/** Says that a post is not published. */
export function DraftBar({ post }: PostPartProps) {
  const translate = useTranslate();
  if (post.published) return null;
  return <p className="news-detail-post-draft-bar">{translate('post.draft')}</p>;
}

/** The body of a post. */
export function PostContent({ post }: PostPartProps) {
  const { collapseGalleries } = useContext(GalleryOptionsContext);
  if (!post.content) return null;
  return (
    <RichText
      content={expandSmartTags(post.content)}
      contentType={post.contentType}
      classes={['news-detail-post-content']}
      collapseGalleries={collapseGalleries}
    />
  );
}

/** Leads to where a post was taken from. */
export function SourceLink({ post }: PostPartProps) {
  const translate = useTranslate();
  // The address comes with the post's data, so it passes through sanitizeURL before it may become
  // an href. If nothing is left of it, there is no link.
  const address = sanitizeURL(post.source?.externalLink);
  if (!address) return null;
  return (
    <a
      className="news-detail-post-source external-link clickable"
      href={address}
      target="_blank"
      rel="noopener"
    >
      <Icon char={IconGlyph.url} />
      {translate('post.external-link')}
    </a>
  );
}

/** At the end of a line, a word goes on with what it introduces; a dot stays behind. */
const joining = (prefix: string) => (/\p{L}/u.test(prefix) ? ` ${prefix}\u00a0` : `\u00a0${prefix} `);

/** Says in one sentence who wrote a post, in which channel and when. */
export function PostDetailMeta({ post }: PostPartProps) {
  const translate = useTranslate();
  const { perPostChannelLinks } = useContext(ChannelDisplayOptionsContext);
  // Only an explicit false hides the author; a post without a channel, or a channel that doesn't
  // say, still shows one.
  const isAuthorShown = post.data.channel?.displayAuthor !== false;
  // All three are needed, since a name without a link, or a link without a name, would make a
  // broken entry.
  const hasAuthor = isAuthorShown && post.author && post.authorName && post.authorLink;
  const parts = {
    author: hasAuthor && <PostAuthorLink post={post}>{post.authorName}</PostAuthorLink>,
    channel: PostChannelLink.shouldRender(post, perPostChannelLinks) && <PostChannelLink post={post} />,
    date: PostPublishedDate.shouldRender(post) && <PostPublishedDate post={post} isDetail />,
  };
  // Keeps the order in which the parts are written above: author, channel, date. Each name serves
  // again below, as the React key and within the key of the text that introduces the part.
  const shown = Object.entries(parts).filter(([, part]) => part);
  // Otherwise the opening words would stand there with nothing after them.
  if (shown.length === 0) return null;
  // If the prefix is "in", joining puts a plain space before it and a no-break space after it, so
  // a line can break before "in" but not between it and the channel. With "·" it is the other way
  // round, and the dot never begins a line.
  return (
    <DetailStyledMeta className="news-detail-post-meta">
      <p>
        {translate(post.published ? 'post.meta.published.prefix' : 'post.meta.drafted.prefix')}
        {shown.map(([name, part]) => (
          <Fragment key={name}>
            {joining(translate(`post.meta.${name}.prefix`))}
            {part}
          </Fragment>
        ))}
      </p>
    </DetailStyledMeta>
  );
}
