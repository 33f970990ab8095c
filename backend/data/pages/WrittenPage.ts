/** Picks the language in which a page is being written. */
export type Say = (english: string, german: string) => string;

/** A page of the menu, written once for both languages. */
export interface WrittenPage {
  name: string;
  icon: string;
  title: [english: string, german: string];
  content?: (say: Say) => string;
  /** A page that shows another site. */
  targetURL?: string;
  /** A place to chat in place of a page. */
  isChat?: boolean;
  /** Uses the whole width of a desktop window. */
  wideMode?: boolean;
  /** False lays the page's parts on the window itself. */
  showPageBackground?: boolean;
}

export interface WrittenFolder {
  name: string;
  icon: string;
  title: [english: string, german: string];
  entries: (WrittenPage | WrittenFolder)[];
}
