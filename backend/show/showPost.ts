/*
 * Builds the records of channels and posts for one reader. showPost takes its defaults from
 * showChannel, shortens the texts through abridge unless the extent is whole, and asks showSource
 * for the place in a collection. showSource in turn calls showPost for the members or the parent,
 * so the two are recursive, and the extent tells them when not to go back up. Likes, rights and
 * comment totals are worked out at each call, so a result is a snapshot for that reader alone.
 */
import type { Channel, Post, PostSource } from '../../src/core/records/post';
import { countUnread } from '../data/feed';
import type { Person, StoredChannel, StoredPost, World } from '../data/World';
import { showMarker } from './showMarker';
import { mayEdit, showUser } from './showUser';

/** A channel as the reader sees it. */
export function showChannel(reader: Person, channel: StoredChannel): Channel {
  // A quiet channel turns off liking, commenting, sharing, highlighting and notifications
  // together. Acknowledging is independent of this and has to be switched on explicitly.
  const isOpen = !channel.isQuiet;
  return {
    id: channel.id,
    entityType: 'installation',
    pluginID: 'news',
    contentType: channel.contentType,
    published: '2024-01-15T08:00:00.000Z',
    config: { localization: channel.title },
    rights: [
      ...(mayEdit(reader) ? ['CONTENT'] : []),
      ...(mayContribute(reader) ? ['CONTRIBUTE'] : []),
      'SUBSCRIBE',
    ],
    visibleInPublicArea: true,
    displayAuthor: true,
    likingAllowed: isOpen,
    likingEnabledDefault: isOpen,
    commentingAllowed: isOpen,
    commentingEnabledDefault: isOpen,
    acknowledgingAllowed: channel.acknowledging === true,
    acknowledgingEnabledDefault: channel.acknowledging === true,
    sharingAllowed: isOpen,
    sharingEnabledDefault: isOpen,
    highlightingAllowed: isOpen,
    highlightingEnabledDefault: false,
    notificationChannelsAllowed: isOpen ? ['push', 'email'] : [],
    notificationChannelsDefault: isOpen ? ['push'] : [],
  };
}

/** A channel with how much is new in it to the reader. */
export const showChannelWithNews = (world: World, reader: Person, channel: StoredChannel): Channel => ({
  ...showChannel(reader, channel),
  unreadMarker: showMarker(channel.id, countUnread(world, reader, [channel.id])),
});

/** How much a post tells of its collection: alone it brings the other posts, in lists and collections it doesn't. */
type Extent = 'whole' | 'entry' | 'part';

/** A post with the reader's own likes, bookmarks and rights. */
export function showPost(world: World, reader: Person, post: StoredPost, extent: Extent = 'entry'): Post {
  // The cast relies on every post having a channel that exists: showChannel reads its fields at
  // once and would throw on undefined.
  const channel = world.channels.get(post.channelID) as StoredChannel;
  const author = world.people.get(post.authorID);
  const shownChannel = showChannel(reader, channel);
  const { likingAllowed, commentingAllowed, acknowledgingAllowed, sharingAllowed, highlightingAllowed } =
    shownChannel;
  const path = `/api/posts/${post.id}`;
  // The post's own settings win over the channel's defaults, even when they are false, because ??
  // replaces only null and undefined. In an open channel, likingEnabled false thus stays false
  // while likingAllowed is true.
  const { settings = {} } = post;
  const bookmarked = world.bookmarks.get(reader.id)?.has(post.id);
  // An unknown author leaves just the authorID, and not even that if the post has a source. A
  // draft shows its planned date as published, or null without one. The default sharing link drops
  // the last letter of the content type, so that articles becomes article. Spreading false or
  // undefined adds no key, which is how the links for translation and bookmark stay out when they
  // don't apply.
  return {
    id: post.id,
    entityType: 'post',
    channelID: post.channelID,
    channel: shownChannel,
    ...(extent === 'whole' ? { contents: post.contents } : abridge(post, channel)),
    externalID: post.externalID,
    source: showSource(world, reader, post, extent),
    ...(author ? { author: showUser(author) } : !post.source && { authorID: post.authorID }),
    published: world.drafts.has(post.id) ? (post.publishAt ?? null) : post.published,
    unpublished: post.unpublishAt,
    notificationChannels: post.notificationChannels,
    updated: post.updated,
    likes: showLikes(post.likedBy, reader),
    comments: { total: countComments(world, post.id), rights: ['CREATE'] },
    acknowledgements: showAcknowledgements(post, reader),
    likingAllowed,
    likingEnabled: settings.likingEnabled ?? likingAllowed,
    commentingAllowed,
    commentingEnabled: settings.commentingEnabled ?? commentingAllowed,
    acknowledgingAllowed,
    acknowledgingEnabled: settings.acknowledgingEnabled ?? acknowledgingAllowed,
    sharingAllowed,
    sharingEnabled: settings.sharingEnabled ?? sharingAllowed,
    highlightingAllowed,
    highlighted: post.highlighted,
    sharingURLs: {
      default: settings.sharedLink ?? `/openlink/content/news/${channel.contentType.slice(0, -1)}/${post.id}`,
    },
    rights: mayChange(reader, post) ? ['MODIFY', 'DELETE'] : [],
    links: {
      like: { href: `${path}/likes`, method: 'POST' },
      unlike: { href: `${path}/likes`, method: 'DELETE' },
      ...(post.translation && { translate: { href: `${path}/translation`, method: 'GET' } }),
      accessors: {
        href: '/api/users',
        method: 'GET',
        parameters: { query: { value: '' }, limit: { value: 10 } },
      },
      create_bookmark: {
        href: '/api/bookmarks',
        method: 'POST',
        parameters: { targetID: { value: post.id }, targetType: { value: 'post' } },
      },
      ...(bookmarked && {
        bookmark: { href: `/api/bookmarks/${post.id}`, method: 'GET' },
        delete_bookmark: { href: `/api/bookmarks/${post.id}`, method: 'DELETE' },
      }),
    },
  };
}

/** Lists do without the texts of articles, of which they show only the teaser. */
function abridge(
  { contents, gathers }: StoredPost,
  { contentType }: StoredChannel,
): Pick<Post, 'contents' | 'short'> {
  // Only articles are shortened, and only if each language has a teaser; a single one without it
  // keeps the full texts of all languages, as nothing would be left to show there. Collections are
  // never shortened.
  const isLong =
    contentType === 'articles' && !gathers?.length && Object.values(contents).every(({ teaser }) => teaser);
  if (!isLong) return { contents };
  // Taking content out leaves title, image and whatever else a language holds. The flag short
  // tells the receiver that the text is missing, not empty.
  const teasers = Object.entries(contents).map(([locale, { content, ...teaser }]) => [locale, teaser]);
  return { contents: Object.fromEntries(teasers), short: true };
}

/** Whether the person may write posts. */
export const mayContribute = (person: Person) => person.role !== 'reader';

/** Whether the person may edit and delete the post. */
export const mayChange = (person: Person, { authorID }: StoredPost) =>
  mayEdit(person) || authorID === person.id;

/** Where a post comes from, and which posts it ties together or belongs to. */
function showSource(world: World, reader: Person, post: StoredPost, extent: Extent): PostSource | undefined {
  // A post that gathers others is described by its members and returns here, so a collection
  // within another one doesn't name its own parent.
  const childrenIDs = post.gathers?.map(({ postID }) => postID) ?? [];
  if (childrenIDs.length > 0) {
    // IDs without a post are skipped here but stay in childrenIDs, which can therefore be longer
    // than the list of children.
    const posts = childrenIDs.flatMap((id) => world.posts.get(id) ?? []);
    // Members are shown as parts so that they don't bring their parent, which would list them
    // again without end.
    const data = posts.map((member) => showPost(world, reader, member, 'part'));
    return { ...post.source, collection: { childrenIDs, ...(extent === 'whole' && { children: { data } }) } };
  }
  // Members don't know their collection, so all posts are searched for one that gathers this post.
  // If several do, the first in the order of the map wins.
  for (const collection of world.posts.values()) {
    const entry = collection.gathers?.find(({ postID }) => postID === post.id);
    if (!entry) continue;
    const place = { parentID: collection.id, conditions: entry.condition ? [entry.condition] : [] };
    // Seen on its own, a member brings its collection in the same extent: with whole, the parent
    // also carries the other members. As a part it gives only the parentID, since the caller is
    // already showing the parent.
    const parent = extent === 'part' ? undefined : showPost(world, reader, collection, extent);
    return { ...post.source, collection: { ...place, parent } };
  }
  return post.source;
}

/**
 * The set holds each person once, so its size is the number of people, however often somebody
 * likes.
 */
export const showLikes = (likedBy: Set<string>, reader: Person) => ({
  total: likedBy.size,
  isLiked: likedBy.has(reader.id),
});

export const showAcknowledgements = ({ acknowledgedBy }: StoredPost, reader: Person) => ({
  total: acknowledgedBy.size,
  isAcknowledged: acknowledgedBy.has(reader.id),
});

/** All visible comments of a post, replies included. */
function countComments(world: World, postID: string): number {
  let total = 0;
  // Replies count because they are matched by postID like any other comment. Each call goes
  // through the comments of all posts, so a list of 20 posts walks the whole map 20 times.
  for (const comment of world.comments.values()) if (comment.postID === postID && !comment.hidden) total++;
  return total;
}
