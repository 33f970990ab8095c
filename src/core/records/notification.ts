/** A glyph of a font, or a picture. */
export interface NotificationIcon {
  type: 'font' | 'image';
  char?: string;
  fontFamily?: string;
  href?: string;
}

/** One or more variants of a value; views show the first. */
export type Variants<T> = { [variant: string]: T };

/** One entry of the notification centre. */
export interface NotificationEntry {
  id: string;
  createdAt: string;
  updatedAt: string;
  /** Missing while the entry is unread. */
  readAt?: string;
  content: {
    caption?: Variants<string>;
    text?: Variants<string>;
    source?: Variants<string>;
    icon?: Variants<NotificationIcon>;
    image?: Variants<NotificationIcon>;
    author?: { type: string; id: string };
    link?: string;
  };
}

/** Entries of the notification centre, newest first; no `cursor` on the last page. */
export interface NotificationPage {
  data: NotificationEntry[];
  cursor?: string;
  unseen?: number;
  newestId?: string;
}
