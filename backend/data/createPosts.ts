/*
 * Makes the stored news, drafts and comments out of the written posts. Each post is stored once
 * with its comments, then drafts are set apart and the rest is repeated until the wanted total is
 * reached. Ids are derived from post names, so a collection can point to posts wherever they stand
 * in the list. Comments depend on the stored post, whose publication time and likes they use.
 */
import type { PostContent } from '../../src/core/records/post';
import { picture } from '../pictures/addresses';
import { documentOf } from './documents';
import { chance, idOf } from './ids';
import { channels, writtenPosts } from './news';
import type { WrittenComment, WrittenPost, WrittenText } from './posts/WrittenPost';
import type { Person, StoredComment, StoredPost } from './World';

const hour = 3_600_000;
const day = 24 * hour;

/** The news with their comments; when more posts are wanted than were written, they are repeated with older dates. */
export function createPosts(total: number, people: Person[], now: Date) {
  const all = writtenPosts(now).map(([channelID, post]) => {
    const stored = storePost(post, channelID, people, now);
    return { stored, comments: storeComments(post.comments ?? [], stored, now), isDraft: post.isDraft };
  });
  const written = all.filter(({ isDraft }) => !isDraft);
  // With 40 written posts, index 95 is post 15 in its second repetition, dated 180 days before the
  // original. At least one post has to be no draft, or there is nothing to repeat.
  const posts = Array.from({ length: total }, (_, index) => {
    const { stored } = written[index % written.length] as (typeof written)[number];
    return repeat(stored, Math.floor(index / written.length));
  });
  // Only originals bring comments, and when the total is smaller than what was written, those of
  // the posts left out must go too.
  const comments = written.slice(0, total).flatMap((post) => post.comments);
  return {
    posts: posts.sort((a, b) => b.published.localeCompare(a.published)),
    drafts: all.flatMap(({ stored, isDraft }) => (isDraft ? stored : [])),
    comments: comments.sort((a, b) => a.created.localeCompare(b.created)),
  };
}

function repeat(post: StoredPost, times: number): StoredPost {
  if (!times) return post;
  const published = new Date(Date.parse(post.published) - times * 90 * day).toISOString();
  // A repetition needs an id of its own and must not claim the original's external id. The sets
  // are copied so that a like on one doesn't show on the other; contents remain shared between
  // them.
  return {
    ...post,
    id: idOf(`${post.id} ${times}`),
    externalID: undefined,
    gathers: undefined,
    published,
    updated: published,
    highlighted: false,
    likedBy: new Set(post.likedBy),
    acknowledgedBy: new Set(post.acknowledgedBy),
  };
}

function storePost(post: WrittenPost, channelID: string, people: Person[], now: Date): StoredPost {
  const published = publicationTime(post, now).toISOString();
  // The demonstration users have done nothing yet.
  const others = people.filter(({ passwordHash }) => !passwordHash);
  // The key contains post, action and login, so each person is decided separately. A popularity of
  // 0.5 gives a share of 0.35, about a third of the people.
  const some = (what: string, share: number) =>
    new Set(
      others.filter(({ login }) => chance(`${post.name} ${what} ${login}`) < share).map(({ id }) => id),
    );
  return {
    id: postID(post.name),
    channelID,
    authorID: idOf(`person ${post.author}`),
    contents: {
      ...(post.en && { en_US: content(post, channelID, post.en) }),
      ...(post.de && { de_DE: content(post, channelID, post.de) }),
    },
    published,
    updated: published,
    highlighted: post.highlighted === true,
    likedBy: some('liked by', post.popularity * 0.7),
    acknowledgedBy: some('noted by', 0.6),
    source: post.source,
    externalID: post.externalID,
    translation: post.translated && { en_US: content(post, channelID, post.translated) },
    gathers: Object.entries(post.gathers ?? {}).flatMap(([condition, names]) =>
      names.map((name) => ({ postID: postID(name), condition: condition || undefined })),
    ),
  };
}

const postID = (name: string) => idOf(`post ${name}`);

/** Whole days ago means half past eight in the morning, or some minutes later, so that no two posts share a time. */
function publicationTime({ daysAgo, name }: WrittenPost, now: Date): Date {
  const moment = new Date(now.getTime() - daysAgo * day);
  if (Number.isInteger(daysAgo)) {
    // Local time of the server. A chance of 0.5 for both gives 8:42:30; the latest is 8:54:59. A
    // fraction such as 0.5 days skips this and means exactly twelve hours ago.
    moment.setHours(8, 30 + Math.floor(chance(name) * 25), Math.floor(chance(`${name} s`) * 60));
  }
  return moment;
}

function content(post: WrittenPost, channelID: string, written: WrittenText): PostContent {
  if (channels.find(({ id }) => id === channelID)?.contentType === 'updates') return update(post, written);
  const { text = [], caption, ...lines } = written;
  const body = text.map((paragraph) => `<p>${paragraph}</p>`).join('');
  return {
    ...lines,
    content: post.gathers ? writeCollection(body, post.gathers) : body,
    image: post.picture ? picture(post.picture) : null,
    imageCaption: caption,
    video: post.video ? writeVideo(post) : null,
  };
}

const writeVideo = ({ video = '', picture: name }: WrittenPost) => ({
  url: documentOf(video).url,
  width: 640,
  height: 360,
  thumbnail: name ? picture(name).wide : undefined,
});

/** The text of a collection, which the previews of its posts follow. */
function writeCollection(text: string, gathers: NonNullable<WrittenPost['gathers']>): string {
  const previews = Object.entries(gathers).map(([condition, names]) => {
    const posts = names.map((name) => `<div data-type="postPreview" data-post-id="${postID(name)}"></div>`);
    const all = posts.join('');
    // Names listed under an empty condition are shown without a wrapper.
    return condition ? `<div data-type="condition" data-cond="${condition}">${all}</div>` : all;
  });
  return `<div class="editorial">${text}</div>${previews.join('')}`;
}

/** Updates consist of one text, with their pictures in a box at its end. */
function update({ picture: name }: WrittenPost, { title, text = [] }: WrittenText): PostContent {
  const paragraphs = [`<strong>${title}</strong>`, ...text].map((paragraph) => `<p>${paragraph}</p>`);
  const { url, width, height } = (name && picture(name).original) || {};
  // Without a picture this is undefined, which join turns into nothing.
  const box = url && `<div class="media-box"><img src="${url}" width="${width}" height="${height}"></div>`;
  return { content: [...paragraphs, box].join('') };
}

function storeComments(
  written: WrittenComment[],
  post: StoredPost,
  now: Date,
  parentID?: string,
): StoredComment[] {
  return written.flatMap(([author, text, hours, replies], index) => {
    // The hours count from the post, for replies as well. A comment that would lie in the future
    // is moved to just before now: the first to 60 seconds ago, the third to 58, which keeps
    // neighbours in order.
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
    // A reply follows its parent and takes its id from the parent's id and its own position, so
    // first replies to different comments don't collide.
    return [comment, ...storeComments(replies ?? [], post, now, comment.id)];
  });
}
