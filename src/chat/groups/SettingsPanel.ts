import type { ApiError } from '../../core/errors/ApiError';
import type { Conversation } from '../../core/records/conversation';

/** What the settings need of the conversation over which they lie. */
export interface ShownConversation {
  startPolling(): void;
  stopPolling(): void;
  refresh(isSilent: boolean): Promise<void>;
  openGroupSettings(isSilent?: boolean): Promise<void>;
}

/** The settings of a group, as their parts see them. */
export interface SettingsPanel {
  readonly group: Conversation;
  /** Whether the viewer is an administrator of the group. */
  readonly isAdministered: boolean;
  readonly conversation: ShownConversation;
  readonly _isDisposed: boolean;
  /** Shows the group as its record is now. */
  update(): void;
  /** Tells why something couldn't be done, and shows the group anew. */
  fail(error: ApiError): Promise<void>;
  /** Shows the group as the server has it, for what had no answer may be stored all the same. */
  renewAfter(error: ApiError): Promise<void>;
  /** The viewer has given the rights up. */
  endAdministration(): void;
  /** The viewer has no part in the group any more; counts also when the panel has closed. */
  dropGroup(): void;
}

/** The classes of a row in a list of the settings. */
export function getRowClass(classes: string, index: number, length: number): string {
  return [classes, index === 0 && 'first', index === length - 1 && 'last'].filter(Boolean).join(' ');
}
