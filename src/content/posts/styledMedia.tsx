import type { HTMLAttributes } from 'react';
import './styledMedia.css';

/** The box of a picture or a player in one of its sizes. */
function mediaBox(Box: 'figure' | 'div', size: string) {
  return ({ className = '', ...props }: HTMLAttributes<HTMLElement>) => (
    <Box className={`post-media ${size} ${className}`.trim()} {...props} />
  );
}

/** Beside the text. */
export const SmallStyledMedia = mediaBox('figure', 'small');

/** Across the whole card, up to its edges. */
export const BigStyledMedia = mediaBox('figure', 'big');

/** In the post itself. */
export const DetailStyledMedia = mediaBox('figure', 'in-post');

/** Fills its place. */
export const NakedStyledMedia = mediaBox('div', 'naked');
