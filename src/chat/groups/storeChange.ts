import { api } from '../../core/api/api';
import type { Conversation } from '../../core/records/conversation';
import type { MediaImage } from '../../core/records/media';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { getGrowlAdapter } from '../../core/slots/growlSlot';
import { copy } from '../../core/util/common';
import { getText } from './getText';

/** Who hears that a group has got another picture or title. */
export interface ChangeOwner {
  /** Missing where a link has led to the conversation alone. */
  inbox?: {
    removeConversation(id: string): void;
    updateConversation?(group: Conversation, staysInPlace: boolean): void;
  };
  onUpdate?: (group: Conversation) => void;
}

/** Stores a new title or picture, or that there is no picture any more. */
export async function storeChange(
  group: Conversation,
  change: { title: string } | { image: MediaImage | null },
  { inbox, onUpdate }: ChangeOwner,
): Promise<void> {
  await waitForAnswer(api.updateGroupMeta(group.id, change));
  group.settings = { ...group.settings, ...copy(change) };
  group.meta = { ...group.meta, ...copy(change) };
  onUpdate?.(group);
  // The conversation may have closed meanwhile.
  inbox?.updateConversation?.(group, true);
  getGrowlAdapter().show(getText('title' in change ? 'edit.title' : 'edit.image'), { type: 'success' });
}
