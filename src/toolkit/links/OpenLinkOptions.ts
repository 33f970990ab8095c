export interface OpenLinkOptions {
  /** The link leaves the app in the platform's own way. */
  useDefault?: boolean;
  /** Title of the view, or name of the window, that shows the link. */
  title?: string;
  /** "slide-bottom": the view slides in from the bottom. */
  animation?: string;
  /** Whether the view has a navigation bar on iOS. */
  iosNavbar?: boolean;
  /** The view bears the app's name if it has no title of its own. */
  useBrandedTab?: boolean;
  /** Shows the address in a framed view inside the app. */
  iframe?: boolean;
  /** False keeps the view from signing in to pages that ask for it. */
  basicAuth?: boolean;
  /** Called when the view closes. */
  callback?: () => void;
}

/** A click on a link or a key press on it, as the browser or a component reports it. */
export type ClickedLink = Pick<Event, 'target' | 'preventDefault'>;
