import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import type { Channel, Post } from '../../core/records/post';

/** What a link to the editor is about; the editor gets the same record. */
export interface AdminLinkRecord {
  /** Path of the content in the administration. */
  link?: string;
  text?: string;
  textLong?: string;
  /** Visible text in place of `text`. */
  label?: string;
  /** Headline of the dialog or view that shows a plugin's administration. */
  headerText?: string;
  buttonText?: string;
  /** Where the icon stands, "right" by default; further classes may follow. */
  side?: string;
  asButton?: boolean;
  noIcon?: boolean;
  isMainPage?: boolean;
  asOverlay?: boolean;
  /** The path again, for those who may use the whole administration. */
  fullEditorLink?: string;
  submitAction?: 'publish';
  contentType?: 'post' | 'page';
  postType?: string;
  postID?: string;
  postData?: Post;
  channelID?: string;
  channelData?: Channel;
  installationID?: string;
  installationData?: Installation;
  menuItemID?: string;
  menuItemData?: MenuNode | null;
  /** Page to refresh after editing. */
  callbackPageID?: string;
  /** The plugin that the link leads to, "news" or "page". */
  pluginID?: string;
  /** Usage event that is sent when the link is opened. */
  trackingEvent?: string;
  trackingData?: Record<string, unknown>;
  /** Called when the view with a plugin's administration closes. */
  callback?: () => void;
}
