import type { PostContent } from '../../src/core/records/post';
import { picture } from '../pictures/addresses';
import type { Settings } from '../settings';
import { createBranch } from './branch';
import { chance, idOf } from './ids';
import { createMenu, createPages } from './menu';
import { channels, newsPages, writtenPosts } from './news';
import { createPeople } from './people';
import type { WrittenComment, WrittenPost, WrittenText } from './posts/WrittenPost';
import type { Person, StoredComment, StoredPost, World } from './World';

const hour = 3_600_000;
const day = 24 * hour;

/** The company as it is when the backend starts. */
export function createWorld(
  settings: Pick<Settings, 'password' | 'flags' | 'posts'>,
  now = new Date(),
): World {
  const people = createPeople(settings.password, now);
  const authors = new Map(people.map((person) => [person.id, person]));
  const written = writtenPosts(now);
  const posts: StoredPost[] = [];
  const comments: StoredComment[] = [];
  for (let index = 0; index < settings.posts; index++) {
    const [channelID, post] = written[index % written.length] as [string, WrittenPost];
    const repetition = Math.floor(index / written.length);
    const stored = storePost(post, channelID, repetition, people, now);
    posts.push(stored);
    if (repetition === 0) comments.push(...storeComments(post.comments ?? [], stored, now));
  }
  posts.sort((a, b) => b.published.localeCompare(a.published));
  comments.sort((a, b) => a.created.localeCompare(b.created));
  const branch = createBranch(settings.flags);
  const pages = createPages();
  return {
    branch,
    people: authors,
    channels: byID(channels),
    newsPages: structuredClone(newsPages),
    pages: byID(pages),
    menu: createMenu(branch.id, pages),
    posts: byID(posts),
    comments: byID(comments),
    bookmarks: new Map(),
    // Exactly the newest post is new to everybody.
    readUntil: new Map([['everybody', posts[1]?.published ?? '']]),
    uploads: new Map(),
  };
}

const byID = <T extends { id: string }>(records: T[]) =>
  new Map(records.map((record) => [record.id, record]));

function storePost(
  post: WrittenPost,
  channelID: string,
  repetition: number,
  people: Person[],
  now: Date,
): StoredPost {
  const name = repetition ? `${post.name} ${repetition}` : post.name;
  const published = publicationTime(post.daysAgo, repetition, name, now).toISOString();
  // The demonstration users have done nothing yet.
  const others = people.filter(({ passwordHash }) => !passwordHash);
  const some = (what: string, share: number) =>
    new Set(others.filter(({ login }) => chance(`${name} ${what} ${login}`) < share).map(({ id }) => id));
  return {
    id: idOf(`post ${name}`),
    channelID,
    authorID: idOf(`person ${post.author}`),
    contents: {
      ...(post.en && { en_US: content(post, post.en) }),
      ...(post.de && { de_DE: content(post, post.de) }),
    },
    published,
    updated: published,
    highlighted: post.highlighted === true && repetition === 0,
    likedBy: some('liked by', post.popularity * 0.7),
    acknowledgedBy: some('noted by', 0.6),
  };
}

/** Whole days ago means half past eight in the morning, or some minutes later, so that no two posts share a time. */
function publicationTime(daysAgo: number, repetition: number, name: string, now: Date): Date {
  const moment = new Date(now.getTime() - (daysAgo + repetition * 90) * day);
  if (Number.isInteger(daysAgo))
    moment.setHours(8, 30 + Math.floor(chance(name) * 25), Math.floor(chance(`${name} s`) * 60));
  return moment;
}

function content(post: WrittenPost, written: WrittenText): PostContent {
  return {
    title: written.title,
    kicker: written.kicker,
    teaser: written.teaser,
    content: (written.text ?? []).map((paragraph) => `<p>${paragraph}</p>`).join(''),
    image: post.picture ? picture(post.picture) : null,
    imageCaption: written.caption,
  };
}

function storeComments(
  written: WrittenComment[],
  post: StoredPost,
  now: Date,
  parentID?: string,
): StoredComment[] {
  return written.flatMap(([author, text, hours, replies], index) => {
    const created = Math.min(Date.parse(post.published) + hours * hour, now.getTime() - (60 - index) * 1000);
    const comment: StoredComment = {
      id: idOf(`comment ${parentID ?? post.id} ${index}`),
      postID: post.id,
      parentID,
      authorID: idOf(`person ${author}`),
      text,
      image: null,
      created: new Date(created).toISOString(),
      hidden: false,
      likedBy: new Set([...post.likedBy].filter((id) => chance(`${text} ${id}`) < 0.08)),
    };
    return [comment, ...storeComments(replies ?? [], post, now, comment.id)];
  });
}
