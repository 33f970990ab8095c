/** A conversation in which Ada takes part, as it was written down. */
export interface WrittenConversation {
  /** The others, by login and separated by blanks; one of them makes a conversation of two. */
  with: string;
  /** Groups that take part as a whole. */
  groups?: string;
  /** Groups have administrators, and most have a title. */
  admins?: string;
  title?: string;
  /** How many hours ago the last line was written. */
  ago: number;
  /**
   * One message a line, the oldest first, after its author's login. Before the words, brackets can name a picture, film
   * or document, or say that they are markup.
   */
  text: string;
  /** How many hours an empty line stands for; a day unless given. */
  pause?: number;
  /** So many lines at the end are new to Ada. */
  unread?: number;
  muted?: boolean;
  archived?: boolean;
  /** It belongs to the chat of that name and not to the company's. */
  chat?: string;
}
