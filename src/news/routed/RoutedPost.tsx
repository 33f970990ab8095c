/*
 * Shows the post whose id is in the address: header, body and comments. Body and comments take the
 * query's answer, while the title prefers the copy in the store. When the post turns out to be
 * gone, an effect takes it out of the lists and marks the cached lists as outdated, and the
 * not-found view replaces even a post that was on screen. Pulling down reloads post and comments
 * together, the latter through a ref handed to them.
 */
import { useEffect, useMemo, useRef } from 'react';
import { useParams } from 'react-router';
import { isGone } from '../../core/errors/ApiError';
import type { Post } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { useTranslate } from '../../core/slots/i18nSlot';
import { selectPost } from '../../core/store/postSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { LoadingView } from '../../shell/routed/LoadingView';
import { NotFoundView } from '../../shell/routed/NotFoundView';
import { RoutedHeader } from '../../shell/routed/RoutedHeader';
import { useAdminHeaderButtons } from '../../shell/routed/useAdminHeaderButtons';
import { usePageClasses } from '../../shell/routed/usePageClasses';
import { PageContent } from '../../toolkit/frame/PageContent';
import { removeFromLists } from '../detail/loadPost';
import { PostDetail } from '../detail/PostDetail';
import { trackPostView } from '../detail/trackPostView';
import { PostEntity } from '../post/PostEntity';
import { NewsQueryKey } from '../queries/NewsQueryKey';
import { useNewsQueryClient } from '../queries/useNewsQueryClient';
import { usePostQuery } from '../queries/usePostQuery';
import { RoutedComments } from './RoutedComments';
import { useQueryRefresh } from './useQueryRefresh';

/**
 * The first parts of query keys. Invalidating by such a part reaches each cached query whose key
 * begins with it, whatever follows.
 */
const postLists = [NewsQueryKey.CHANNEL_POST_LIST, NewsQueryKey.DASHBOARD, NewsQueryKey.RECENT];

/** What kind of post it is; desktops have room for its title too. */
function useTitle(post?: Post): string {
  const translate = useTranslate();
  const entity = useMemo(() => post && new PostEntity(post), [post]);
  if (!entity || !post?.contents) return '';
  // Cuts off the plural's last letter: "updates" becomes "update", which leads to the text
  // post.title.update.
  const kind = entity.contentType.slice(0, -1);
  const title = translate(`post.title.${kind}`);
  if (vel.mobile || kind === 'update' || !entity.title) return title;
  return title + translate('post.title.collection.separator') + entity.title;
}

/** One post in full, with its comments. */
export function RoutedPost() {
  const { id } = useParams();
  const { data: post, error, refetch } = usePostQuery(id, 'always');
  const shown = useAppStore((state) => selectPost(state, id)) ?? post;
  const title = useTitle(shown);
  // A post may name its channel by id or carry it as an object. Until the post is there, both ids
  // are undefined.
  const buttons = useAdminHeaderButtons('post', post?.channelID ?? post?.channel?.id, post?.id);
  const refresh = useQueryRefresh(refetch);
  const reloadComments = useRef<() => Promise<void>>(null);
  // The ref starts as null; as long as it is, the optional call does nothing and just the post is
  // loaded again.
  const refreshAll = () => Promise.all([refresh(), reloadComments.current?.()]);
  usePageClasses('feed-post-page');
  const translate = useTranslate();
  const isMissing = isGone(error);
  const client = useNewsQueryClient();
  useEffect(() => {
    if (!isMissing || !id) return;
    removeFromLists({ id });
    for (const key of postLists) void client.invalidateQueries({ queryKey: [key] });
  }, [isMissing, id, client]);
  // Turns true with the first answer and stays so through refetches, which is why the effect below
  // depends on it and not on the post. Another id counts as another view.
  const isKnown = Boolean(post);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a view counts once, whatever changes in the post meanwhile.
  useEffect(() => {
    if (post) trackPostView(post);
  }, [id, isKnown]);

  // After other failures, what is known stays.
  if (error && (!post || isMissing)) {
    const message = isMissing ? translate('error.NotFoundException') : undefined;
    return <NotFoundView pluginId="news" message={message} reload={refresh} />;
  }
  if (!post) return <LoadingView pluginId="news" />;
  return (
    <>
      <RoutedHeader title={title} {...buttons} />
      <PageContent trackRenderTime pluginId="newsPost" onPullToRefresh={refreshAll}>
        <PostDetail data={post} />
        <RoutedComments post={post} reloadRef={reloadComments} />
      </PageContent>
    </>
  );
}
