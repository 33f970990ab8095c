import { type ReactNode, useEffect, useMemo, useState } from 'react';
import type { Post } from '../../core/records/post';
import { AppStore } from '../../core/store/AppStore';
import { postResetTranslation, postUpdate, selectPost } from '../../core/store/postSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { ClientThemeProvider } from '../../toolkit/theme/ClientThemeProvider';
import { getCollectionPosts } from '../classic/collection/getCollectionPosts';
import { FeedPostItem } from '../feed/FeedPostItem';
import {
  defaultGalleryOptions,
  type GalleryOptions,
  GalleryOptionsContext,
} from '../post/GalleryOptionsContext';
import { PostEntity } from '../post/PostEntity';
import { ArticleDetail, PictureDetail, UpdateDetail } from './postLayouts';

const layouts = { articles: ArticleDetail, pictures: PictureDetail, updates: UpdateDetail };

interface PostDetailProps {
  data: Post;
  options?: Partial<GalleryOptions>;
}

/** One post in full, as the shared store has it, with the posts that it ties together. A translation ends with it. */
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

/** The posts that a collection ties together, as far as they are for this reader; nothing below other posts. */
function CollectionPosts({ collection }: { collection: Post }) {
  const [posts, setPosts] = useState<Post[]>([]);
  // Finding them puts those that came with the collection into the shared store.
  useEffect(() => {
    const isCollection = collection.source?.collection?.childrenIDs;
    setPosts(isCollection ? getCollectionPosts(collection, new PostEntity(collection).content).posts : []);
  }, [collection]);
  return posts.map((post, idx) => <FeedPostItem key={post.id} data={post} idx={idx} />);
}
