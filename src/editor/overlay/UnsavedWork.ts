import type { Installation } from '../../core/records/installation';
import type { AdminLinkRecord } from '../../toolkit/admin/AdminLinkRecord';
import type { EditorContents } from '../form/EditorContents';
import type { PublicationChoices } from '../toolbar/publicationChoices';

/** What a save does to the post or page; the message that follows it says so. */
export type SaveAction =
  | 'publish'
  | 'save'
  | 'unpublish'
  // Only the administration plans what posts do later.
  | 'publish-scheduled'
  | 'unpublish-scheduled'
  | 'scheduling-canceled';

/** A save without an answer, which the server may have stored. */
export interface SentSave {
  action: SaveAction;
  /** How long it may take to appear, as `findLost` wants to know it. */
  time: number;
  contents: EditorContents;
  /** The posts that were in the channel before. An equal one among them is another, such as last week's menu. */
  earlierIDs?: string[];
}

/** What somebody has changed in the editor and not saved yet, while the client starts again. */
export interface UnsavedWork {
  edited: AdminLinkRecord;
  /** The version that was changed; others may have saved a newer one meanwhile. */
  updated?: string;
  contents: EditorContents;
  config: NonNullable<Installation['config']>;
  choices?: Partial<PublicationChoices>;
  sent?: SentSave;
}
