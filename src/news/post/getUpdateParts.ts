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

/** The title that the editor gives to pictures and files without a word, such as "«Image»". */
const titleOfMedia = /^(?:\s*«[^»]+»)+$/;

const mediaSelector = `.media-box, .picture-gallery, ${mediaBoxFragmentSelector}`;

/**
 * The body of an update as its text and the pictures, videos and files that stand below it. Where a list leaves the body
 * out, its summary has the words.
 */
export const getUpdateParts = remember(({ content = '', teaser = '', title }: PostContent): UpdateParts => {
  const body = cleanContent(content || teaser);
  for (const element of body.querySelectorAll(mediaSelector)) element.remove();
  const hasText = Boolean(body.textContent?.trim());
  return {
    text: hasText
      ? sanitize(body.innerHTML, 'basic', { isShortText: true })
      : encodeHTML(title?.replace(titleOfMedia, '')),
    media: getMediaBoxData(getMediaBoxFragments(content), null, true).items,
  };
});
