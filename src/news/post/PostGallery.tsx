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

/** The pictures, videos and files of a short post. */
export function PostGallery(props: GridGalleryProps) {
  if (props.data.length === 0) return null;
  return (
    <Suspense>
      <Gallery {...props} />
    </Suspense>
  );
}
