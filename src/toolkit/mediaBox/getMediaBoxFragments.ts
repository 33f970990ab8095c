import { cleanContent, forGroups } from '../../core/dom/sanitize';

/** What of a post's content goes into its picture grid. */
export const mediaBoxFragmentSelector = 'img, .picture-gallery figure, a.attachment, .video[data-html]';

/** The images, attachments and videos in a post's markup that are for everybody, as the text beside them is. */
export function getMediaBoxFragments(markup: string): HTMLElement[] {
  const text = cleanContent(markup);
  for (const part of text.querySelectorAll(forGroups)) part.remove();
  const fragments = [...text.querySelectorAll<HTMLElement>(mediaBoxFragmentSelector)];
  // An attachment may hold its preview as an image.
  return fragments.filter(
    (fragment) => !fragments.some((other) => other !== fragment && other.contains(fragment)),
  );
}
