import { lazy, Suspense } from 'react';
import { FullscreenPreviewWrapper } from '../../content/FullscreenPreviewWrapper';
import type { GridGalleryProps } from '../../content/gallery/GridGallery';

const GridGallery = lazy(() => import('../../content/gallery/GridGallery'));

/** The pictures, videos and files of a short post. */
export function PostGallery(props: GridGalleryProps) {
  if (props.data.length === 0) return null;
  return (
    <FullscreenPreviewWrapper>
      <Suspense>
        <GridGallery {...props} />
      </Suspense>
    </FullscreenPreviewWrapper>
  );
}
