import { cacheMgr } from '../../core/cache/cacheMgr';
import type { Conversation } from '../../core/records/conversation';
import type { ListName } from '../list/ConversationListChooser';
import { getChangeTime, getPartnerID, isTemporary, renewConversation } from '../records/conversations';

/** The loaded conversations of a chat's inbox or archive. Those of the inbox are kept for the next visit. */
export class ConversationIndex {
  private readonly records = new Map<string, Conversation>();

  constructor(
    readonly installationID: string,
    readonly listName: ListName,
  ) {
    const kept = listName === 'inbox' ? cacheMgr.getConversations(installationID) : [];
    for (const conversation of kept) this.records.set(conversation.id, conversation);
  }

  /** All of them, with the one in which something happened last first. */
  getSorted(): Conversation[] {
    return [...this.records.values()].sort((first, second) => getChangeTime(second) - getChangeTime(first));
  }

  get(id?: string): Conversation | undefined {
    return this.records.get(id ?? '');
  }

  /** The conversation of two with that colleague. */
  findDirect(partnerID: string): Conversation | undefined {
    const found = [...this.records.values()].filter((record) => getPartnerID(record) === partnerID);
    return found.find(({ id }) => !isTemporary(id)) ?? found[0];
  }

  /** Whether the conversation belongs to this list and not to the other one. */
  belongs({ status }: Conversation): boolean {
    return Boolean(status?.archived) === (this.listName === 'archive');
  }

  /** Takes a conversation as it is now; who holds its record sees the change. */
  put(fresh: Conversation): Conversation {
    const record = renewConversation(this.records.get(fresh.id), fresh);
    this.records.set(record.id, record);
    if (this.listName === 'inbox') cacheMgr.saveConversation(record, this.installationID);
    return record;
  }

  delete(id: string): void {
    this.records.delete(id);
    cacheMgr.removeConversation(id, this.installationID);
  }

  /**
   * Takes the newest conversations of the list. What is missing between them has left the list and is returned; those
   * below, which earlier pages brought, stay.
   */
  takeNewest(conversations: Conversation[], isComplete: boolean): Conversation[] {
    const newest = conversations.map((conversation) => this.put(conversation));
    const end = isComplete ? Number.NEGATIVE_INFINITY : Math.min(...newest.map(getChangeTime));
    return this.getSorted().filter(
      (record) => !newest.includes(record) && !isTemporary(record.id) && getChangeTime(record) > end,
    );
  }
}
