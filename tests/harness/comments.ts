/*
 * Puts comments straight into the test's world, without going through the editor or a request. The
 * other functions here build on `addComment` and find their authors by name.
 */
import { newId } from '../../backend/data/ids';
import type { StoredComment, World } from '../../backend/data/World';
import { findPerson } from './findPerson';

type Written = Pick<StoredComment, 'postID' | 'authorID' | 'text'> & Partial<StoredComment>;

export function addComment(world: World, written: Written): StoredComment {
  const usual = { id: newId(), image: null, created: new Date().toISOString(), hidden: false };
  // What the caller gives comes last and wins over the usual values, the id included.
  const comment = { ...usual, likedBy: new Set<string>(), ...written };
  world.comments.set(comment.id, comment);
  return comment;
}

/** Gives the last post these comments of Erik's and no others, the newest one last; returns the post's address. */
export function letDiscuss(world: World, ...texts: string[]): string {
  const [{ id: postID }] = [...world.posts.values()].slice(-1);
  for (const comment of world.comments.values())
    if (comment.postID === postID) world.comments.delete(comment.id);
  const { id: authorID } = findPerson(world, 'erik');
  texts.forEach((text, index) => {
    // Each text is a minute younger than the one before: of three, the first is three minutes old
    // and the last one minute.
    const created = new Date(Date.now() - (texts.length - index) * 60_000).toISOString();
    addComment(world, { postID, authorID, text, created });
  });
  return `/content/news/post/${postID}`;
}

/** Erik answers a comment of Ada's; she is told of it. */
export function answerAda(world: World, text: string, created = new Date()): void {
  const ada = findPerson(world, 'ada');
  // The first in the order of the map, which is the one added earliest.
  const asked = [...world.comments.values()].find(({ authorID }) => authorID === ada.id);
  if (!asked) throw new Error('Ada has not commented on anything');
  const { id: parentID, postID } = asked;
  const authorID = findPerson(world, 'erik').id;
  addComment(world, { postID, parentID, authorID, text, created: created.toISOString() });
}
