/*
 * Loads up to 30 posts of one channel and draws them as a list with checkboxes, under a row of
 * buttons that act on the ticked ones. Ticking changes an array of ids, from which each render
 * derives the matching posts for the bulk actions. These receive one shared callback that empties
 * the selection and loads the list again. Clicking a post's title fetches the full article first
 * and then hands it to the parent for editing.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { getArticle } from '../../core/api/posts';
import { queryClient } from '../../core/cache/queryClient';
import { linkStore } from '../../core/links/LinkStore';
import type { Installation } from '../../core/records/installation';
import type { PagedList } from '../../core/records/paging';
import type { Channel, Post } from '../../core/records/post';
import { i18n } from '../../core/texts/i18n';
import { copyPosts, movePosts } from '../../editor/administration/movePosts';
import { deletePosts, publishPosts, unpublishPosts } from '../../editor/administration/publishPosts';
import { spaceMgr } from '../../editor/spaces/SpaceMgr';
import type { EditedPost } from '../../editor/toolbar/publicationChoices';
import { formatDate } from '../../toolkit/dates/formatDate';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import { stripTags } from '../../toolkit/text/plainText';

interface PostListProps {
  /**
   * Typed as an installation but cast to a channel for publishing and for new posts. The cast
   * checks nothing at run time, so pass a real channel.
   */
  channel: Installation;
  /**
   * Receives just a channel for a new post, or the article loaded by id for an existing one.
   */
  edit: (post: EditedPost) => void;
}

/** The posts of a channel, drafts included, with what can be done to several at once. */
export function PostList({ channel, edit }: PostListProps) {
  const queryFn = () =>
    linkStore.performActionPromise<PagedList<Post>>(spaceMgr.currentSpace, 'news', {
      channelID: channel.id,
      limit: 30,
    });
  // The channel's id in the key gives each channel its own cache entry. The client is passed
  // explicitly, so no provider is needed around this component.
  const { data, isError, refetch } = useQuery(
    { queryKey: ['kit', 'posts', channel.id], queryFn },
    queryClient,
  );
  // Must stay above the early returns, because React needs the same hooks in the same order on
  // each render.
  const [chosen, setChosen] = useState<string[]>([]);
  if (isError) return <ErrorBlankSlate onReloadClick={() => void refetch()} />;
  if (!data) return <Loader asRelative />;

  // Filtering the loaded posts drops ids that a reload no longer brings, and keeps the list's
  // order: ticking c and then a yields a, c.
  const posts = data.data.filter(({ id }) => chosen.includes(id));
  const onDone = () => {
    setChosen([]);
    void refetch();
  };
  // The keys serve as button labels and React keys, and their order is the order on screen.
  const actions = {
    Publish: () => publishPosts(posts, channel as Channel, onDone),
    Withdraw: () => unpublishPosts(posts, onDone),
    Copy: () => copyPosts(posts, channel, onDone),
    Move: () => movePosts(posts, channel, onDone),
    Delete: () => deletePosts(posts, onDone),
  };
  const toggle = (id: string) =>
    setChosen(chosen.includes(id) ? chosen.filter((other) => other !== id) : [...chosen, id]);
  return (
    <>
      <div className="actions">
        <button type="button" className="button" onClick={() => edit({ channel: channel as Channel })}>
          New post
        </button>
        {Object.entries(actions).map(([name, act]) => (
          <button key={name} type="button" className="light" disabled={!posts.length} onClick={act}>
            {name}
          </button>
        ))}
      </div>
      <ul className="posts">
        {data.data.map((post) => (
          <li key={post.id}>
            <input
              type="checkbox"
              aria-label={`Choose “${getTitle(post)}”`}
              checked={chosen.includes(post.id)}
              onChange={() => toggle(post.id)}
            />
            <button type="button" onClick={async () => edit(await getArticle(post.id))}>
              <b>{getTitle(post)}</b>
              <small>{describeState(post)}</small>
            </button>
          </li>
        ))}
      </ul>
    </>
  );
}

/**
 * An empty title falls through to the content because of `||`. Tags go before the cut, so the 80
 * characters count text and no tag is cut in half.
 */
function getTitle({ contents }: Post): string {
  const { title, content } = i18n.getContent(contents) ?? {};
  return title || stripTags(content ?? '').slice(0, 80) || 'Untitled';
}

/**
 * The dates are compared as strings, which needs them in the same ISO form in UTC as `now`. The
 * order of the checks matters: a post due tomorrow that ends next week is planned, and one without
 * an end stays published.
 */
function describeState({ published, unpublished }: Post): string {
  if (!published) return 'Draft';
  const now = new Date().toISOString();
  if (published > now) return `Planned for ${formatDate(published)}`;
  return unpublished && unpublished < now
    ? `Ended on ${formatDate(unpublished)}`
    : `Published on ${formatDate(published)}`;
}
