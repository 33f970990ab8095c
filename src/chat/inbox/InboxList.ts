import type { ApiError } from '../../core/errors/ApiError';
import type { Conversation } from '../../core/records/conversation';
import type { Installation } from '../../core/records/installation';
import { defaultOnError } from '../../toolkit/ui/failures';
import { ChangingState } from '../ChangingState';
import { getDraft, moveDraft, restoreDrafts } from '../composer/drafts';
import type { ListName } from '../list/ConversationListChooser';
import type { Pages } from '../list/useNextPage';
import { ReadingPlace } from '../ReadingPlace';
import { getPartnerID, isListed, isTemporary } from '../records/conversations';
import { announceMessages, type SpokenMessage } from './announceMessages';
import { ConversationIndex } from './ConversationIndex';
import { InboxLoader } from './InboxLoader';

interface InboxListOptions {
  installation: Installation;
  name: ListName;
  getOpenID: () => string | undefined;
  /** The open conversation has changed, or is no longer where it was. */
  onOpenChange: () => void;
  /** A conversation that was open before its first message has begun. */
  onBegin: (conversation: Conversation) => void;
}

/** The inbox or the archive of a chat, as far as it is loaded. */
export class InboxList extends ChangingState implements Pages {
  readonly place = new ReadingPlace('top');
  readonly index: ConversationIndex;
  readonly loader: InboxLoader;
  hasFailed = false;
  /** The messages that have just come. */
  news: SpokenMessage[] = [];

  constructor(private readonly options: InboxListOptions) {
    super();
    const { installation, name } = options;
    // With them come conversations that have only been begun here.
    restoreDrafts();
    this.index = new ConversationIndex(installation.id, name);
    this.loader = new InboxLoader({
      installation,
      listName: name,
      takeNewest: (...page) => this.takeNewest(...page),
      takeMore: (conversations) => {
        for (const conversation of conversations) this.index.put(conversation);
      },
      onPoll: (newest) => this.checkOpen(newest),
      onChange: () => this.update(),
      onError: (error) => this.tellFailure(error),
    });
  }

  get name(): ListName {
    return this.options.name;
  }

  get hasMore(): boolean {
    return this.loader.hasMore;
  }

  get isLoading(): boolean {
    return this.loader.isLoading;
  }

  load(): Promise<void> {
    this.hasFailed = false;
    return this.loader.load();
  }

  /** Asks in silence for what is new, which phones don't do by themselves. */
  look(): void {
    if (!this.loader.isAwaited) void this.loader.load(true);
  }

  readonly loadMore = (): void => {
    this.hasFailed = false;
    void this.loader.loadMore();
  };

  /** Takes a conversation as it is now. */
  put(fresh: Conversation): void {
    this.index.put(fresh);
    this.update();
    this.loader.expectNews();
  }

  remove(id: string): void {
    this.index.delete(id);
    this.noteChange();
  }

  dispose(): void {
    this.loader.dispose();
  }

  private update(): void {
    this.replaceTemporaries();
    this.noteChange();
  }

  private takeNewest(conversations: Conversation[], isComplete: boolean, isPoll: boolean): boolean {
    const { index, options } = this;
    const openID = options.getOpenID();
    // What failed before can be asked for again.
    this.hasFailed = false;
    this.news = isPoll ? announceMessages(conversations, { get: (id) => index.get(id), openID }) : [];
    const { etag } = index.get(openID) ?? {};
    const left = index
      .takeNewest(conversations, isComplete)
      .filter((conversation) => isListed(conversation) || getDraft(conversation).isEmpty);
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
      this.index.delete(temporary.id);
      if (temporary.id === this.options.getOpenID()) this.options.onBegin(conversation);
    }
  }

  private tellFailure(error: ApiError): void {
    this.hasFailed = true;
    defaultOnError(error);
  }
}
