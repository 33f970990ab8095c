import type { Installation } from '../../core/records/installation';
import type { AdminLinkRecord } from '../../toolkit/admin/AdminLinkRecord';
import type { EditorContents } from '../form/EditorContents';
import type { PublicationChoices } from '../toolbar/publicationChoices';

/** What somebody has changed in the editor and not saved yet, while the client starts again. */
export interface UnsavedWork {
  edited: AdminLinkRecord;
  /** The version that was changed; others may have saved a newer one meanwhile. */
  updated?: string;
  contents: EditorContents;
  config: NonNullable<Installation['config']>;
  choices?: Partial<PublicationChoices>;
}
