import { decodeHTML } from '../../core/dom/htmlText';
import type { ChannelContentType, PostContent } from '../../core/records/post';
import { stripTags } from '../../toolkit/text/plainText';
import { getUpdateParts } from './getUpdateParts';

/** What a post says, as plain text for those who get it from somebody else. */
export function getShareText(text: PostContent, kind: ChannelContentType): string {
  const { title = '', teaser, feedTeaser, content } = text;
  if (kind === 'pictures') return title;
  const markup = kind === 'updates' ? getUpdateParts(text).text : feedTeaser || teaser || content;
  return decodeHTML(stripTags(markup, { convertOwnTags: true, cleanWhitespace: true }));
}
