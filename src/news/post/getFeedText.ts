import { decodeHTML, encodeHTML } from '../../core/dom/htmlText';
import { sanitize } from '../../core/dom/sanitize';
import type { ChannelContentType, PostContent } from '../../core/records/post';
import { limitStringLength } from '../../toolkit/text/limitStringLength';
import { stripTags } from '../../toolkit/text/plainText';
import { nameSmartTags } from '../../toolkit/text/smartTags';
import { getUpdateParts } from './getUpdateParts';
import { remember } from './remember';

/** So much of a text that was not written for the feed stands on a card. */
const MAX_LENGTH = 300;

interface FeedText {
  /** Cleaned markup. */
  markup: string;
  /** The post itself says more. */
  isPart: boolean;
}

function shorten(text: string): FeedText {
  const markup = limitStringLength(text, MAX_LENGTH, { suffix: ' …' });
  return { markup, isPart: markup !== text };
}

const makers: { [Kind in ChannelContentType]: (text: PostContent) => FeedText } = {
  articles: remember(({ feedTeaser, teaser, content }) => {
    const written = nameSmartTags(sanitize(feedTeaser || teaser, 'basic', { isShortText: true })).trim();
    return written
      ? { markup: written, isPart: Boolean(content) }
      : shorten(stripTags(content, { convertOwnTags: true, cleanWhitespace: true }));
  }),
  updates: remember((text) => shorten(nameSmartTags(getUpdateParts(text).text))),
  pictures: ({ title }) => ({ markup: encodeHTML(title), isPart: false }),
};

/** What a card says of a post below its headline. */
export const getFeedText = (text: PostContent, kind: ChannelContentType): FeedText => makers[kind](text);

/** What a post says, as plain text for those who get it from somebody else. */
export function getShareText(text: PostContent, kind: ChannelContentType): string {
  const { title = '', teaser, feedTeaser, content } = text;
  if (kind === 'pictures') return title;
  const markup = kind === 'updates' ? getUpdateParts(text).text : feedTeaser || teaser || content;
  return decodeHTML(stripTags(markup, { convertOwnTags: true, cleanWhitespace: true }));
}
