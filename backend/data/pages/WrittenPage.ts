/** Picks the language in which a page is being written. */
export type Say = (english: string, german: string) => string;

type Text = [english: string, german: string];

interface WrittenEntry {
  name: string;
  icon: string;
  title: Text;
  /** For the toolbar of phones, where there is little room. */
  shortTitle?: Text;
  /** Its place there; entries without one don't stand there. */
  toolbarPosition?: number;
}

/** A page of the menu, written once for both languages. */
export interface WrittenPage extends WrittenEntry {
  content?: (say: Say) => string;
  /** A page that shows another site. */
  targetURL?: string;
  /** An entry that leads elsewhere in place of a page. */
  link?: string;
  /** A place to chat in place of a page. */
  isChat?: boolean;
  /** The people of the company in place of a page. */
  isDirectory?: boolean;
  /** A service of another maker in place of a page. */
  plugin?: 'carpool';
  /** Uses the whole width of a desktop window. */
  wideMode?: boolean;
  /** False lays the page's parts on the window itself. */
  showPageBackground?: boolean;
}

export interface WrittenFolder extends WrittenEntry {
  description?: Text;
  picture?: string;
  /** Stands in place of the icon where there are colours. */
  logo?: string;
  entries: (WrittenPage | WrittenFolder)[];
}
