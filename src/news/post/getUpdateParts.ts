import { encodeHTML } from '../../core/dom/htmlText';
import { cleanContent, sanitize } from '../../core/dom/sanitize';
import type { PostContent } from '../../core/records/post';
import { getMediaBoxData } from '../../toolkit/mediaBox/getMediaBoxData';
import { getMediaBoxFragments, mediaBoxFragmentSelector } from '../../toolkit/mediaBox/getMediaBoxFragments';
import type { MediaBoxItem } from '../../toolkit/mediaBox/MediaBoxItem';
import { remember } from './remember';

interface UpdateParts {
  /** Cleaned markup. */
  text: string;
  media: MediaBoxItem[];
}

const mediaSelector = `.media-box, .picture-gallery, ${mediaBoxFragmentSelector}`;

/** The body of an update as its text and the pictures, videos and files that stand below it. */
export const getUpdateParts = remember(({ content = '', title }: PostContent): UpdateParts => {
  const body = cleanContent(content);
  for (const element of body.querySelectorAll(mediaSelector)) element.remove();
  const hasText = Boolean(body.textContent?.trim());
  return {
    text: hasText ? sanitize(body.innerHTML, 'basic', { isShortText: true }) : encodeHTML(title),
    media: getMediaBoxData(getMediaBoxFragments(content), null, true).items,
  };
});
