import type { PostSource } from '../../../src/core/records/post';

/** One language of a written post; `text` holds its paragraphs, where simple markup is allowed. */
export interface WrittenText {
  title?: string;
  /** Says the same as the title on cards, in fewer words. */
  feedTitle?: string;
  kicker?: string;
  subtitle?: string;
  teaser?: string;
  feedTeaser?: string;
  text?: string[];
  caption?: string;
}

/** A comment and the replies to it: author, text, hours after the post. */
export type WrittenComment = [author: string, text: string, hours: number, replies?: WrittenComment[]];

/** A post as the editors of the demonstration wrote it. */
export interface WrittenPost {
  /** Names the post for good, so its address stays the same. */
  name: string;
  /** Empty for posts of another source. */
  author: string;
  /** How long ago it appeared; whole days mean about half past eight in the morning. */
  daysAgo: number;
  picture?: string;
  /** One of the company's films, in place of a picture. */
  video?: string;
  highlighted?: boolean;
  /** The share of colleagues who like it, from 0 to 1. */
  popularity: number;
  en?: WrittenText;
  de?: WrittenText;
  comments?: WrittenComment[];
  isDraft?: boolean;
  /** The machine's English, for posts that are only written in German. */
  translated?: WrittenText;
  source?: PostSource;
  externalID?: string;
  /** The names of the posts that a collection gathers, by the tag of the readers that they are for; "" is everybody. */
  gathers?: { [tag: string]: string[] };
}
