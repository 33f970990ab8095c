import type { PostInput } from '../../src/core/records/post';
import type { StoredPost, World } from './World';

/** Clients and the backend may differ by as much. */
const TOLERANCE_MS = 3000;

/** Shows a post to readers, now or on the given day, or takes it back; what isn't given stays. */
export function decidePublication(world: World, post: StoredPost, input: PostInput): void {
  const { published, unpublished, notificationChannels: channels } = input;
  if (unpublished !== undefined) post.unpublishAt = unpublished ? toTime(unpublished) : undefined;
  if (channels !== undefined) {
    post.notificationChannels = [channels ?? []].flatMap(splitNames);
    if (world.posts.has(post.id)) post.notifiedAt = post.updated;
  }
  if (published === true) publish(world, post, post.updated);
  else if (published !== undefined) {
    withdraw(world, post);
    post.publishAt = published ? toTime(published) : undefined;
  }
  followPlans(world);
}

const splitNames = (names: string | string[]) => (Array.isArray(names) ? names : names.split(/,\s*/));
const toTime = (date: string) => new Date(date).toISOString();

/** Publishes and takes back what was planned for the time that has come. */
export function followPlans(world: World, now = Date.now()): void {
  const hasCome = (date?: string) => Boolean(date && Date.parse(date) <= now + TOLERANCE_MS);
  for (const post of world.posts.values()) {
    if (!hasCome(post.unpublishAt)) continue;
    withdraw(world, post);
    // Editors still see when it was there.
    post.publishAt = post.published;
  }
  for (const post of world.drafts.values()) {
    const { publishAt, unpublishAt } = post;
    if (publishAt && hasCome(publishAt) && !hasCome(unpublishAt)) publish(world, post, publishAt);
  }
}

/** The newest post is the first. */
function publish(world: World, post: StoredPost, published: string): void {
  if (!world.drafts.delete(post.id)) return;
  post.published = published;
  post.publishAt = undefined;
  const posts = [post, ...world.posts.values()].sort((a, b) => b.published.localeCompare(a.published));
  world.posts = new Map(posts.map((entry) => [entry.id, entry]));
}

function withdraw(world: World, post: StoredPost): void {
  if (world.posts.delete(post.id)) world.drafts.set(post.id, post);
}
