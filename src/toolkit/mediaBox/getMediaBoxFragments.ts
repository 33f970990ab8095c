import { cleanContent } from '../../core/dom/sanitize';

/** What of a post's content goes into its picture grid. */
export const mediaBoxFragmentSelector = 'img, .picture-gallery figure, a.attachment, .video[data-html]';

/** The images, attachments and videos in a post's markup. */
export function getMediaBoxFragments(markup: string): HTMLElement[] {
  const fragments = [...cleanContent(markup).querySelectorAll<HTMLElement>(mediaBoxFragmentSelector)];
  // An attachment may hold its preview as an image.
  return fragments.filter(
    (fragment) => !fragments.some((other) => other !== fragment && other.contains(fragment)),
  );
}
