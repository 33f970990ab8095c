import type { Post } from '../../../core/records/post';
import { authMgr } from '../../../core/session/authMgr';

/** Whether the user or the branch carries the tag that a condition names; visitors carry none. */
export function checkCondition(condition = ''): boolean {
  const tag = condition.trim().replace(/^(?:user|branch)-tag:/, '');
  return Boolean(authMgr.getUser() && tag && authMgr.hasTag(tag));
}

/** Whether a post belongs to its collection for this reader. One list of conditions must hold completely. */
export function appliesToConditions({ source }: Pick<Post, 'source'>): boolean {
  const lists = source?.collection?.conditions ?? [];
  return lists.length === 0 || lists.some((list) => list.split(',').every(checkCondition));
}
