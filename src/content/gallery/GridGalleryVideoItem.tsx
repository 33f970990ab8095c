import { PostVideoStyling } from '../posts/PostImageStyling';
import { PostVideo } from '../posts/PostVideo';
import type { GalleryItemProps } from './GalleryItemProps';

async function playInDialog(video: HTMLElement): Promise<void> {
  const { openVideo } = await import('../../toolkit/viewers/video/VideoElementHandler');
  openVideo(video);
}

/** A video of a gallery, which plays in its place; one that only its platform can play opens in a dialog. */
export function GridGalleryVideoItem({ tile, onPlayVideo }: GalleryItemProps) {
  const { el } = tile;
  const { url, preview, html } = el?.dataset ?? {};
  if (!el || !url) return null;
  return (
    <div className={['grid-gallery-item type-video', ...(tile.classExtensions ?? [])].join(' ')}>
      <PostVideo
        video={{ url, thumbnail: preview ? { url: preview } : undefined }}
        styling={PostVideoStyling.NAKED}
        playElsewhere={html ? () => void playInDialog(el) : undefined}
        onPlayVideo={onPlayVideo}
      />
    </div>
  );
}
