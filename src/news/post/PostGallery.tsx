import { Suspense } from 'react';
import type { GridGalleryProps } from '../../content/gallery/GridGallery';
import { lazyPart } from '../../toolkit/ui/lazyPart';

/** A gallery whose pictures open in the photo viewer; feeds start without the code for either. */
const Gallery = lazyPart(async () => {
  const [{ default: GridGallery }, { FullscreenPreviewWrapper }] = await Promise.all([
    import('../../content/gallery/GridGallery'),
    import('../../content/FullscreenPreviewWrapper'),
  ]);
  return (props: GridGalleryProps) => (
    <FullscreenPreviewWrapper>
      <GridGallery {...props} />
    </FullscreenPreviewWrapper>
  );
});

/** The pictures, videos and files of a short post. Until the gallery comes, its place is about as high. */
export function PostGallery(props: GridGalleryProps) {
  const [first, ...others] = props.data.map(({ aspectRatio = 1 }) => aspectRatio);
  if (!first) return null;
  const beside = others.reduce((sum, shape) => sum + shape, 0);
  // Two stand side by side, more of them below the first.
  const aspectRatio =
    others.length === 1
      ? first + beside
      : 1 / (1 / Math.max(first, 4 / 3) + (beside && 1 / Math.min(beside, 4)));
  return (
    <Suspense fallback={<div className="grid-gallery" style={{ aspectRatio }} />}>
      <Gallery {...props} />
    </Suspense>
  );
}
