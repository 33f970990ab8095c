import type { Links } from './link';
import type { MediaImage } from './media';
import type { PagedList } from './paging';
import type { Likes, Post } from './post';
import type { User } from './user';

/** A comment on a post, or a reply to a comment. */
export interface Comment {
  id: string;
  entityType?: 'comment';
  text: string;
  author?: User;
  authorID?: string;
  source?: { type?: string; name?: string };
  image?: MediaImage | null;
  created: string;
  updated?: string;
  published?: string | null;
  /** The post below which it stands, also when it answers another comment. */
  rootID?: string;
  /** What it answers. */
  parentID?: string;
  likes?: Likes;
  comments?: Partial<PagedList<Comment>> & { total: number; rights?: string[] };
  rights?: string[];
  links?: Links;
  parent?: Post | Comment;
  parentType?: 'post' | 'comment';
}

/** What a writer sends; a null image removes the picture. */
export interface CommentInput {
  text: string;
  image?: MediaImage | null;
}
