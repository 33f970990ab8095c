import type { NavigationData, PageObject } from '../../core/navigation/PageObject';
import type { Conversation } from '../../core/records/conversation';
import type { User } from '../../core/records/user';
import type { ChosenParticipants } from './ParticipantChoice';

/** What the picker needs of the inbox. */
export interface ContactsInbox {
  widget?: HTMLElement;
  conversation: { widget?: HTMLElement };
  createTemporaryConversation(partners: User[]): void;
  addConversation(conversation: Conversation): void;
}

export interface ContactsOptions {
  installationID: string;
  /** Chooses several colleagues and groups in place of one colleague. */
  groupMode?: boolean;
  /** Lists the signed-in user, too. */
  renderMe?: boolean;
  /** Stands in a dialog, which has a title and a way back. */
  headless?: boolean;
  /** Each choice changes the group at once. */
  editMode?: boolean;
  changeMemberCallback?: (
    id: string,
    action: 'add' | 'remove',
    callback: (result: 'done' | 'fail', id: string) => void,
    skipsConfirmation: true,
  ) => void;
  /** Called when the picker closes. */
  refreshMembersCallback?: () => void;
}

export interface ContactsShowOptions extends NavigationData {
  parent?: HTMLElement | null;
  inbox?: ContactsInbox;
  /** The picker from which this one was opened; closes together with it. */
  sibling?: Pick<PageObject, '_onClose'>;
  selectedUserIDs?: ChosenParticipants;
  /** Keeps the list of a picker that was built before. */
  skipDispose?: boolean;
  forceOverlay?: boolean;
}
