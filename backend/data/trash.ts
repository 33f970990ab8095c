/*
 * Deleted posts and comments get copied into the trash with a timestamp; each new entry first
 * clears out the expired ones, so nothing expires while nobody deletes.
 */
import type { StoredComment, StoredPost, World } from './World';

const KEPT_MS = 30 * 24 * 3_600_000;

/** Keeps for a while what somebody deletes. */
export function keepInTrash({ trash }: World, record: StoredPost | StoredComment): void {
  const now = Date.now();
  for (const [id, { deleted }] of trash) if (now - Date.parse(deleted) > KEPT_MS) trash.delete(id);
  trash.set(record.id, { ...record, deleted: new Date(now).toISOString() });
}

export function deleteComments(world: World, isMeant: (comment: StoredComment) => boolean): void {
  for (const comment of [...world.comments.values()].filter(isMeant)) {
    keepInTrash(world, comment);
    // `keepInTrash` only copies, so the original must go here.
    world.comments.delete(comment.id);
  }
}
