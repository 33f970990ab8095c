import { useEffect, useMemo } from 'react';
import { useParams } from 'react-router';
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
import { PostDetail } from '../detail/PostDetail';
import { trackPostView } from '../detail/trackPostView';
import { PostEntity } from '../post/PostEntity';
import { usePostQuery } from '../queries/usePostQuery';
import { RoutedComments } from './RoutedComments';
import { useQueryRefresh } from './useQueryRefresh';

/** What kind of post it is; desktops have room for its title too. */
function useTitle(post?: Post): string {
  const translate = useTranslate();
  const entity = useMemo(() => post && new PostEntity(post), [post]);
  if (!entity || !post?.contents) return '';
  const kind = entity.contentType.slice(0, -1);
  const title = translate(`post.title.${kind}`);
  if (vel.mobile || kind === 'update' || !entity.title) return title;
  return title + translate('post.title.collection.separator') + entity.title;
}

/** One post in full, with its comments. */
export function RoutedPost() {
  const { id } = useParams();
  const { data: post, isError, refetch } = usePostQuery(id);
  const shown = useAppStore((state) => selectPost(state, id)) ?? post;
  const title = useTitle(shown);
  const buttons = useAdminHeaderButtons('post', post?.channelID ?? post?.channel?.id, post?.id);
  const refresh = useQueryRefresh(refetch);
  usePageClasses('feed-post-page');
  useEffect(() => {
    if (post) trackPostView(post);
  }, [post]);

  if (isError && !post) return <NotFoundView pluginId="news" reload={refresh} />;
  if (!post) return <LoadingView pluginId="news" />;
  return (
    <>
      <RoutedHeader title={title} {...buttons} />
      <PageContent trackRenderTime pluginId="newsPost" onPullToRefresh={refresh}>
        <PostDetail data={post} />
        <RoutedComments post={post} />
      </PageContent>
    </>
  );
}
