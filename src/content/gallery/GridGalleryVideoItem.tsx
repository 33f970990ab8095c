import { PostVideoStyling } from '../posts/PostImageStyling';
import { PostVideo } from '../posts/PostVideo';
import type { GalleryItemProps } from './GalleryItemProps';

/** A video of a gallery, which plays in its place. */
export function GridGalleryVideoItem({ tile, onPlayVideo }: GalleryItemProps) {
  const { url, preview } = tile.el?.dataset ?? {};
  if (!url) return null;
  return (
    <div className={['grid-gallery-item type-video', ...(tile.classExtensions ?? [])].join(' ')}>
      <PostVideo
        video={{ url, thumbnail: preview ? { url: preview } : undefined }}
        styling={PostVideoStyling.NAKED}
        onPlayVideo={onPlayVideo}
      />
    </div>
  );
}
