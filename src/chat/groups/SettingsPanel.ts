import type { Conversation } from '../../core/records/conversation';

/** What the settings need of the conversation over which they lie. */
export interface ShownConversation {
  startPolling(): void;
  stopPolling(): void;
  refresh(isSilent: boolean): Promise<void>;
  openGroupSettings(): Promise<void>;
}

/** The settings of a group, as their parts see them. */
export interface SettingsPanel {
  readonly group: Conversation;
  /** Whether the viewer is an administrator of the group. */
  readonly isAdministered: boolean;
  readonly conversation: ShownConversation;
  /** Late answers change nothing and are not told. */
  readonly _isDisposed: boolean;
  drawMembers(): void;
  /** The viewer has given the rights up. */
  endAdministration(): void;
  /** The viewer has no part in the group any more; counts also when the panel has closed. */
  dropGroup(): void;
}
