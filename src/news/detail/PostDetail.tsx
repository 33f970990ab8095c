import { useMemo } from 'react';
import type { Post } from '../../core/records/post';
import { selectPost } from '../../core/store/postSlice';
import { useAppStore } from '../../core/store/useAppStore';
import { ClientThemeProvider } from '../../toolkit/theme/ClientThemeProvider';
import {
  defaultGalleryOptions,
  type GalleryOptions,
  GalleryOptionsContext,
} from '../post/GalleryOptionsContext';
import { PostEntity } from '../post/PostEntity';
import { ArticleDetail } from './ArticleDetail';
import { PictureDetail } from './PictureDetail';
import { UpdateDetail } from './UpdateDetail';

const layouts = { articles: ArticleDetail, pictures: PictureDetail, updates: UpdateDetail };

interface PostDetailProps {
  data: Post;
  options?: Partial<GalleryOptions>;
}

/** One post in full, as the shared store has it. */
export function PostDetail({ data, options }: PostDetailProps) {
  const record = useAppStore((state) => selectPost(state, data.id)) ?? data;
  const post = useMemo(() => new PostEntity(record), [record]);
  const galleryOptions = useMemo(() => ({ ...defaultGalleryOptions, ...options }), [options]);
  const Layout = layouts[post.contentType];
  return (
    <ClientThemeProvider>
      <GalleryOptionsContext value={galleryOptions}>
        <Layout post={post} />
      </GalleryOptionsContext>
    </ClientThemeProvider>
  );
}
