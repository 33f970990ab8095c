import { type ReactNode, useEffect, useMemo } from 'react';
import type { Post } from '../../core/records/post';
import { AppStore } from '../../core/store/AppStore';
import { postResetTranslation, postUpdate, selectPost } from '../../core/store/postSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { ClientThemeProvider } from '../../toolkit/theme/ClientThemeProvider';
import {
  defaultGalleryOptions,
  type GalleryOptions,
  GalleryOptionsContext,
} from '../post/GalleryOptionsContext';
import { PostEntity } from '../post/PostEntity';
import { CollectionPosts } from './CollectionPosts';
import { ArticleDetail, PictureDetail, UpdateDetail } from './postLayouts';

const layouts = { articles: ArticleDetail, pictures: PictureDetail, updates: UpdateDetail };

interface PostDetailProps {
  data: Post;
  options?: Partial<GalleryOptions>;
}

/** One post in full, as the shared store has it, with the posts that it ties together. Its machine translation goes with it. */
export function PostDetail({ data, options }: PostDetailProps) {
  const { id } = data;
  const record = useAppStore((state) => selectPost(state, id)) ?? data;
  const post = useMemo(() => new PostEntity(record), [record]);
  const galleryOptions = useMemo(() => ({ ...defaultGalleryOptions, ...options }), [options]);
  useEffect(() => () => void AppStore.dispatch(postResetTranslation(id)), [id]);
  return (
    <ClientThemeProvider>
      <GalleryOptionsContext value={galleryOptions}>{PostDetail.getDetail(post)}</GalleryOptionsContext>
      <CollectionPosts collection={record} />
    </ClientThemeProvider>
  );
}

/** Shows another state of a post wherever it is shown. */
PostDetail.refresh = (post: Post): void => void AppStore.dispatch(postUpdate(post));

/** The post in the layout of its kind. */
PostDetail.getDetail = (post: PostEntity): ReactNode => {
  const Layout = layouts[post.contentType];
  return <Layout post={post} onRefresh={PostDetail.refresh} />;
};
