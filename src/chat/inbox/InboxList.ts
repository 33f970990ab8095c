import type { ApiError } from '../../core/errors/ApiError';
import type { Conversation } from '../../core/records/conversation';
import type { Installation } from '../../core/records/installation';
import { createFailureNote } from '../../toolkit/lists/createFailureNote';
import { EndlessScrolling } from '../../toolkit/lists/EndlessScrolling';
import { defaultOnError } from '../../toolkit/ui/failures';
import { moveDraft } from '../composer/drafts';
import type { ConversationList } from '../list/ConversationList';
import type { ListName } from '../list/ConversationListChooser';
import { getPartnerID, isTemporary } from '../records/conversations';
import { announceMessages } from './announceMessages';
import { ConversationIndex } from './ConversationIndex';
import { InboxLoader } from './InboxLoader';

interface InboxListOptions {
  installation: Installation;
  name: ListName;
  /** Shows the conversations. */
  rows: ConversationList;
  getOpenID: () => string | undefined;
  /** The list shows something new. */
  onDraw: () => void;
  /** The open conversation has changed, or is no longer where it was. */
  onOpenChange: () => void;
  /** A conversation that was open before its first message has begun. */
  onBegin: (conversation: Conversation) => void;
}

/** The inbox or the archive of a chat, as far as it is loaded. */
export class InboxList {
  readonly index: ConversationIndex;
  private readonly loader: InboxLoader;
  private readonly scrolling: EndlessScrolling;

  constructor(private readonly options: InboxListOptions) {
    const { installation, name, rows } = options;
    this.index = new ConversationIndex(installation.id, name);
    this.loader = new InboxLoader({
      installation,
      listName: name,
      takeNewest: (...page) => this.takeNewest(...page),
      takeMore: (conversations) => {
        for (const conversation of conversations) this.index.put(conversation);
      },
      onPoll: (newest) => this.checkOpen(newest),
      onChange: () => this.draw(),
      onError: (error) => this.tellFailure(error),
    });
    this.scrolling = new EndlessScrolling({
      scroller: rows.getWidget(),
      callback: () => {
        rows.showLoading();
        void this.loader.loadMore();
      },
      hasMore: () => this.loader.hasMore,
      getApiCall: () => this.loader.isLoading,
    });
  }

  get name(): ListName {
    return this.options.name;
  }

  /** Shows what is known and loads the rest. */
  start(): void {
    const { rows } = this.options;
    if (this.index.getSorted().length) this.draw();
    else {
      rows.clear();
      rows.showLoading();
    }
    void this.load();
  }

  load(): Promise<void> {
    return this.loader.load();
  }

  draw(): void {
    const { rows, getOpenID, onDraw } = this.options;
    this.replaceTemporaries();
    rows.refresh(this.index.getSorted(), this.loader.hasMore);
    const openID = getOpenID();
    if (openID) rows.changeSelection(openID);
    this.scrolling.addScrollHandler();
    onDraw();
  }

  /** Takes a conversation as it is now; its row moves to the top unless it stays in place. */
  update(fresh: Conversation, staysInPlace: boolean): void {
    const conversation = this.index.put(fresh);
    this.replaceTemporaries();
    if (this.options.rows.updateListItem(conversation, staysInPlace)) this.options.onDraw();
    else this.draw();
    this.loader.expectNews();
  }

  remove(id: string): void {
    this.index.delete(id);
    this.options.rows.removeListItem({ id });
  }

  dispose(): void {
    this.loader.dispose();
    this.scrolling._removeScrollHandler();
  }

  private takeNewest(conversations: Conversation[], isComplete: boolean, isPoll: boolean): boolean {
    const { index, options } = this;
    const openID = options.getOpenID();
    if (isPoll) announceMessages(conversations, { get: (id) => index.get(id), openID });
    const { etag } = index.get(openID) ?? {};
    const left = index.takeNewest(conversations, isComplete);
    for (const { id } of left) if (id !== openID) index.delete(id);
    const open = index.get(openID);
    // The first answer may have begun before the open conversation was marked as read.
    if (isPoll ? open?.etag !== etag : open?.unreadMessagesCount) options.onOpenChange();
    return left.length > 0;
  }

  /**
   * Asks for the open conversation when it isn't among the newest: its reader may be no member any more, or have moved
   * it to the other list. It stays until the server says so.
   */
  private checkOpen(newest: Conversation[]): void {
    const openID = this.options.getOpenID();
    if (!openID || isTemporary(openID) || newest.some(({ id }) => id === openID)) return;
    this.options.onOpenChange();
  }

  /** Goes on in the real conversation with a colleague as soon as there is one, also when the colleague began it. */
  private replaceTemporaries(): void {
    for (const temporary of this.index.getSorted().filter(({ id }) => isTemporary(id))) {
      const conversation = this.index.findDirect(getPartnerID(temporary) ?? '');
      if (!conversation || isTemporary(conversation.id)) continue;
      moveDraft(temporary, conversation);
      this.remove(temporary.id);
      if (temporary.id === this.options.getOpenID()) this.options.onBegin(conversation);
    }
  }

  private tellFailure(error: ApiError): void {
    const { rows } = this.options;
    rows.hideLoading();
    defaultOnError(error);
    if (!this.index.getSorted().length) {
      rows.getWidget().replaceChildren(createFailureNote(() => this.start()));
    }
  }
}
