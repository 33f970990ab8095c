/*
 * Offers an action only if it is possible for this comment and also switched on in the showActions
 * of the thread; without that option the menu is empty.
 */
import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import { authMgr } from '../../core/session/authMgr';
import type { CommentThread } from './CommentThread';
import { isHidden } from './isHidden';

export type MenuAction = 'edit' | 'unpublish' | 'publish' | 'delete';

/** What the menu of a comment offers to the reader, in its order. */
export function getMenuActions({ options, answered }: CommentThread, comment: Comment): MenuAction[] {
  const { showActions = {} } = options;
  const isOwn = comment.author !== undefined && comment.author.id === authMgr.getUserId();
  // An answer to a hidden comment can be neither edited, hidden nor shown by itself; deleting it
  // stays possible.
  const isBelowHidden = answered !== undefined && isHidden(answered);
  const mayEdit = isOwn && authMgr.hasRight('MODIFY', comment.rights ?? []);
  const offers: { [Action in MenuAction]: boolean } = {
    edit: mayEdit && !isBelowHidden && !isHidden(comment),
    unpublish: linkStore.hasAction(comment, 'unpublish') && !isBelowHidden,
    publish: linkStore.hasAction(comment, 'publish') && !isBelowHidden,
    delete: linkStore.hasAction(comment, 'delete'),
  };
  // Object.keys keeps the order in which the offers are written above, so that is the order of the
  // menu.
  return (Object.keys(offers) as MenuAction[]).filter((action) => offers[action] && showActions[action]);
}
