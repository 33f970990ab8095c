import type { Person, StoredComment, StoredPost, World } from './World';

/** Something that has happened and concerns a reader. */
export interface Notification {
  id: string;
  kind: 'news' | 'comment' | 'reply' | 'discussion' | 'like';
  created: string;
  updated: string;
  readAt?: string;
  /** Who did it, the latest first. */
  authorIDs: string[];
  post: StoredPost;
  comment?: StoredComment;
}

/** Older news are no longer told of. */
const NEWS_TOLD = 100;

/** What is new for a reader: posts, comments where they have written, and likes of their own posts and comments. */
export function notificationsOf(world: World, reader: Person): Notification[] {
  const all = [...tellNews(world), ...tellComments(world, reader), ...tellLikes(world, reader)];
  return all
    .filter(({ authorIDs }) => !authorIDs.includes(reader.id))
    .map((entry) => withMark(world, reader, entry))
    .sort((a, b) => b.created.localeCompare(a.created));
}

/** Adds whether the reader has read it. What was old when the backend started is read, what goes on later is unread again. */
function withMark(world: World, reader: Person, entry: Notification): Notification {
  const mark = world.notificationMarks.get(`${reader.id} ${entry.id}`);
  if (mark && mark.updated >= entry.updated) return { ...entry, ...mark };
  const isOld = entry.updated <= (world.notificationsSeen.get('everybody') ?? '');
  return isOld ? { ...entry, readAt: entry.updated } : entry;
}

/** How many notifications have come since the reader last looked. */
export function countUnseen(world: World, reader: Person, all: Notification[]): number {
  const seen = world.notificationsSeen.get(reader.id) ?? world.notificationsSeen.get('everybody') ?? '';
  return all.filter(({ created }) => created > seen).length;
}

const happenedAt = (time: string) => ({ created: time, updated: time });

function tellNews({ posts }: World): Notification[] {
  const told = [...posts.values()]
    .slice(0, NEWS_TOLD)
    .filter(({ notificationChannels }) => notificationChannels?.length !== 0);
  return told.map((post) => ({
    id: `news-${post.id}`,
    kind: 'news',
    ...happenedAt(post.notifiedAt ?? post.published),
    authorIDs: [post.authorID],
    post,
  }));
}

function tellComments({ posts, comments }: World, reader: Person): Notification[] {
  const visible = [...comments.values()].filter(({ hidden }) => !hidden);
  const discussions = new Set<string>();
  return visible.flatMap((comment): Notification[] => {
    if (comment.authorID === reader.id) discussions.add(comment.postID);
    const post = posts.get(comment.postID);
    const isReply = comments.get(comment.parentID ?? '')?.authorID === reader.id;
    const kind = (isReply && 'reply') || (post?.authorID === reader.id ? 'comment' : 'discussion');
    if (!post || (kind === 'discussion' && !discussions.has(post.id))) return [];
    return [
      {
        id: `comment-${comment.id}`,
        kind,
        ...happenedAt(comment.created),
        authorIDs: [comment.authorID],
        post,
        comment,
      },
    ];
  });
}

/** One notification for all who like the same thing; those who liked it before the backend started aren't told of. */
function tellLikes({ posts, comments, likeTimes }: World, reader: Person): Notification[] {
  return [...posts.values(), ...comments.values()].flatMap((liked): Notification[] => {
    if (liked.authorID !== reader.id) return [];
    const likes = [...liked.likedBy]
      .map((id) => ({ id, time: likeTimes.get(`${id} ${liked.id}`) ?? '' }))
      .filter(({ id, time }) => time && id !== reader.id)
      .sort((a, b) => b.time.localeCompare(a.time));
    const comment = 'postID' in liked ? liked : undefined;
    const post = comment ? posts.get(comment.postID) : (liked as StoredPost);
    if (!post || !likes.length) return [];
    return [
      {
        id: `like-${liked.id}`,
        kind: 'like',
        created: likes.at(-1)?.time ?? '',
        updated: likes[0]?.time ?? '',
        authorIDs: likes.map(({ id }) => id),
        post,
        comment,
      },
    ];
  });
}
