/*
 * Assembles the in-memory state that the backend starts from. People are made first because posts
 * and conversations are built from them, and the branch comes before the spaces and the menu that
 * take its id. One `now` goes to people, posts and conversations and also sets the first "seen"
 * mark, so the seeded times fit together.
 */
import type { Settings } from '../settings';
import { createBranch } from './branch';
import { createConversations } from './chats/createConversations';
import { createPosts } from './createPosts';
import { documents } from './documents';
import { createMenu, createPages } from './menu';
import { channels, newsPages } from './news';
import { createPeople } from './people';
import { createSpaces } from './spaces';
import type { World } from './World';

/** The company as it is when the backend starts. */
export function createWorld(
  settings: Pick<Settings, 'password' | 'code' | 'flags' | 'posts'>,
  now = new Date(),
): World {
  const people = createPeople(settings.password, now);
  const { posts, drafts, comments } = createPosts(settings.posts, people, now);
  const branch = createBranch(settings.flags);
  return {
    begun: now.toISOString(),
    branch,
    code: settings.code,
    people: byID(people),
    channels: byID(channels),
    newsPages: structuredClone(newsPages),
    spaces: byID(createSpaces(branch.id)),
    pages: byID(createPages()),
    menu: createMenu(branch.id),
    posts: byID(posts),
    drafts: byID(drafts),
    trash: new Map(),
    comments: byID(comments),
    conversations: byID(createConversations(people, now)),
    bookmarks: new Map(),
    // Exactly the newest post is new to everybody.
    readUntil: new Map([['everybody', posts[1]?.published ?? '']]),
    notificationMarks: new Map(),
    notificationsSeen: new Map([['everybody', new Date(now.getTime() - 45 * 60_000).toISOString()]]),
    likeTimes: new Map(),
    noteTimes: new Map(),
    reach: new Map(),
    journeyVisits: [],
    uploads: new Map(documents),
    videoUploads: new Map(),
  };
}

/**
 * A Map keeps insertion order, so the posts stay in the order in which createPosts returns them;
 * countUnread stops at the first old post and depends on that. Of two records with the same id,
 * the later would replace the earlier without an error.
 */
const byID = <T extends { id: string }>(records: T[]) =>
  new Map(records.map((record) => [record.id, record]));
