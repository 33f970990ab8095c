/*
 * Puts a notification into words for one reader. showNotification settles the language once and
 * hands it to writeCaption as the function say, so caption and names agree. News are described by
 * the post itself, with its title, teaser and channel, while the other kinds get a sentence about
 * who did what, with the post's title as their source.
 */
import type { NotificationEntry } from '../../src/core/records/notification';
import type { Notification } from '../data/notifications';
import { forEverybody, toText } from '../data/plainText';
import type { Person, World } from '../data/World';

type Say = (english: string, german: string) => string;

const glyphs = { news: 'N', comment: '3', reply: '3', discussion: '3', like: 'ß' };

/** A notification with its texts in the reader's language. */
export function showNotification(world: World, reader: Person, entry: Notification): NotificationEntry {
  const { id, kind, created, updated, readAt, authorIDs, post, comment } = entry;
  const isGerman = reader.config.locale?.startsWith('de') ?? false;
  const say: Say = (english, german) => (isGerman ? german : english);
  // Posts may lack the reader's language; then the first one present is taken, though the captions
  // from say stay in the reader's own.
  const contents = post.contents[isGerman ? 'de_DE' : 'en_US'] ?? Object.values(post.contents)[0];
  // An empty title counts as none, hence || and not ??; the first 160 characters of the plain
  // content stand in for it.
  const title = contents?.title || toText(forEverybody(contents?.content)).slice(0, 160);
  const channel = world.channels.get(post.channelID)?.title[isGerman ? 'de_DE' : 'en_US']?.title ?? '';
  const picture = contents?.image?.original?.url;
  const isNews = kind === 'news';
  return {
    id,
    createdAt: created,
    updatedAt: updated,
    readAt,
    content: {
      caption: { plain: isNews ? title : writeCaption(world, entry, say) },
      text: { plain: isNews ? toText(forEverybody(contents?.teaser)) : (comment?.text ?? title) },
      source: { plain: isNews ? channel : title },
      icon: { plain: { type: 'font', char: glyphs[kind], fontFamily: 'corvane-icons' } },
      image: isNews && picture ? { plain: { type: 'image', href: picture } } : undefined,
      author: { type: 'user', id: authorIDs[0] ?? '' },
      link: `/content/news/article/${post.id}${comment ? `/comments/${comment.id}` : ''}`,
    },
  };
}

function writeCaption(world: World, { kind, authorIDs, comment }: Notification, say: Say): string {
  const author = world.people.get(authorIDs[0] ?? '');
  // The first author is named and the rest only counted: three IDs give 2 others, as in "and 2
  // more".
  const others = authorIDs.length - 1;
  const name = author ? `${author.firstName} ${author.lastName}` : say('Somebody', 'Jemand');
  const who = others ? say(`${name} and ${others} more`, `${name} und ${others} weitere`) : name;
  switch (kind) {
    case 'reply':
      return say(`${who} replied to your comment`, `${who} hat auf Ihren Kommentar geantwortet`);
    case 'comment':
      return say(`${who} commented on your post`, `${who} hat Ihren Beitrag kommentiert`);
    case 'like': {
      const what = comment ? say('comment', 'Kommentar') : say('post', 'Beitrag');
      // The verb has to agree with the number of people: one author "likes", an author with 2
      // others "like".
      const [like, mögen] = others ? ['like', 'mögen'] : ['likes', 'mag'];
      return say(`${who} ${like} your ${what}`, `${who} ${mögen} Ihren ${what}`);
    }
    // Discussions end up here; news never do, since showNotification gives them their title as
    // caption.
    default:
      return say(`${who} has commented, too`, `${who} hat auch kommentiert`);
  }
}
