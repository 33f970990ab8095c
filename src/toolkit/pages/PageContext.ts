import { createContext, type RefObject } from 'react';

/** What the components of a routed page know of the page around them. */
export interface PageContextValue {
  isOverlay: boolean;
  /** The page shows the first entry of the menu. */
  isMainPage: boolean;
  setTitle: (title: string) => void;
  /** Gives the page these classes, in place of an earlier view's, until the returned function gives those back. */
  setClassName: (classNames: string[]) => () => void;
  /** Holds what loads the current view again. */
  refreshRef: RefObject<(() => unknown) | null>;
  /** Receives the page's header on the desktop layout. */
  header?: HTMLElement;
  /** The query part of the page's address. */
  locationSearch?: string;
  /** Shows another view inside the page; only the mobile layout has it. */
  pushHistoryEntry?: (address: string) => void;
}

/** The routed page around a component; outside of one its operations do nothing. */
export const PageContext = createContext<PageContextValue>({
  isOverlay: false,
  isMainPage: false,
  setTitle: () => {},
  setClassName: () => () => {},
  refreshRef: { current: null },
});
