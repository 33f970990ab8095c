import type { Post } from '../../core/records/post';
import type { Form } from '../form/Form';
import type { PublicationSettings } from './publicationSettings';

/** Whoever edits the post. In the client only a few of its members are asked for. */
export interface ToolbarHost {
  /** The form with the post's texts. */
  editor?: Form;
  hasChanged(): boolean;
  /** Saves the post; true says that it worked. The target is the pressed button. */
  save(event: { target?: HTMLElement }, settings: PublicationSettings): Promise<boolean>;
  /** The post as it stands in the editor. */
  getSaveData(event: null, settings: PublicationSettings & { withFullContents: true }): Partial<Post>;
  /** The post as the server has it by now. */
  getLatestData(): Promise<Post>;
  /** Offers to notify the readers of a published post again. */
  _showPushOptions(isAgain: true): void;
}
