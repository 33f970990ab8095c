import { element } from '../../../core/dom/element';
import { encodeHTML } from '../../../core/dom/htmlText';
import { startAddress } from '../../../core/environment/startAddress';
import { navigationMgr } from '../../../core/navigation/navigationMgr';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { createMediaBox } from '../../../toolkit/mediaBox/createMediaBox';
import { limitStringLength } from '../../../toolkit/text/limitStringLength';
import { parseURLs } from '../../../toolkit/text/parseURLs';
import { stripTags } from '../../../toolkit/text/plainText';
import { nameSmartTags } from '../../../toolkit/text/smartTags';
import { getUpdateParts } from '../../post/getUpdateParts';
import type { Card } from './Card';
import { postLink } from './cardLinks';

/** A card whose update has more pictures than that points to the rest. */
const MANY_MEDIA = 9;

/** What a card in a feed says of its post, and for an update what it shows. */
export function createFeedContent(card: Card): HTMLElement {
  const { post, type, texts, hasLinks } = card;
  const box = type === 'updates' && createMediaBox(texts.content ?? '', postLink(card, 'more'));
  const { markup, isPart } = getText(card);
  const hidesMedia =
    type === 'updates'
      ? box && Number(box.dataset.count) > MANY_MEDIA
      : /<img\b|attachment plugin/.test(texts.content ?? '');

  const classes = 'content news-feed-post-teaser';
  const content = hasLinks ? postLink(card, classes) : element('div', classes, [], { tabindex: 0 });
  content.innerHTML = markup;
  // Of a picture that a list leaves out nothing else tells.
  const lacksMedia = type === 'updates' && post.data.short;
  if (lacksMedia || (!vel.touch && (isPart || hidesMedia || post.data.short)))
    content.append(' ', createReadMore(card));
  if (!box) return content;
  content.append(box);
  // An embedded client has no room for the photo viewer.
  if (startAddress.embedMode === 'sharepoint') {
    box.addEventListener('click', () => navigationMgr.goTo(post.link));
  }
  return content;
}

/** The text below the headline as cleaned markup, and whether the post says more. */
function getText({ type, texts, isLarge }: Card): { markup: string; isPart: boolean } {
  const { title, teaser, feedTeaser, content } = texts;
  const cut = (text: string, length = isLarge ? 300 : 150) => {
    const markup = limitStringLength(text, length);
    return { markup, isPart: markup !== text };
  };
  if (type === 'pictures' || (type === 'updates' && !content && !teaser)) {
    const { markup, isPart } = cut(encodeHTML(title), type === 'pictures' ? 100 : undefined);
    return { markup: parseURLs(markup), isPart };
  }
  if (type === 'updates') return cut(nameSmartTags(getUpdateParts(texts).text));
  const written = stripTags(feedTeaser || teaser);
  const text = cut(written || stripTags(content, { cleanWhitespace: true, convertOwnTags: true }));
  return { ...text, isPart: text.isPart || Boolean(written && content) };
}

/** Points to the rest of the post. Everything around it opens the same. */
function createReadMore(card: Card): HTMLElement {
  const classes = 'read-more branch-colored';
  const text = i18n.get(card.hasLinks ? 'feed.read-more' : 'feed.read-more.short');
  const marker = card.hasLinks
    ? postLink(card, classes, [element('span', '', [text])], -1)
    : element('span', classes, [text]);
  marker.setAttribute('aria-hidden', 'true');
  return marker;
}
