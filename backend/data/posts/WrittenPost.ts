/** One language of a written post; `text` holds its paragraphs, where simple markup is allowed. */
export interface WrittenText {
  title?: string;
  kicker?: string;
  teaser?: string;
  text?: string[];
  caption?: string;
}

/** A comment and the replies to it: author, text, hours after the post. */
export type WrittenComment = [author: string, text: string, hours: number, replies?: WrittenComment[]];

/** A post as the editors of the demonstration wrote it. */
export interface WrittenPost {
  /** Names the post for good, so its address stays the same. */
  name: string;
  author: string;
  /** How long ago it appeared; whole days mean about half past eight in the morning. */
  daysAgo: number;
  picture?: string;
  highlighted?: boolean;
  /** The share of colleagues who like it, from 0 to 1. */
  popularity: number;
  en?: WrittenText;
  de?: WrittenText;
  comments?: WrittenComment[];
}
