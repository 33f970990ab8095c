import type { Post } from './post';
import type { User } from './user';

/** Somebody who liked or acknowledged something; no `user` when the account is gone. */
export interface Reaction {
  user?: User;
  created?: string;
}

/** Something that the user keeps for later. */
export interface Bookmark {
  targetID: string;
  targetType: 'post';
  target: Post;
}

/** How many people a post has reached. */
export interface PostStats {
  registeredVisits: number;
  registeredVisitors: number;
  shareAttempts?: number;
  shares?: number;
}
