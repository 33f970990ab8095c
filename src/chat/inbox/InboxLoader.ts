import type { ApiError } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import type { Conversation } from '../../core/records/conversation';
import type { Installation } from '../../core/records/installation';
import type { Links } from '../../core/records/link';
import { vel } from '../../core/root/vel';
import type { ListName } from '../list/ConversationListChooser';
import { PollingLoader } from '../PollingLoader';

interface InboxPage {
  data?: Conversation[];
  etag?: string;
  links?: Links;
}

interface InboxLoaderOptions {
  installation: Installation;
  /** Also the name of the link that loads the list. */
  listName: ListName;
  /** Takes the newest conversations, perhaps all; says whether others have left the list. */
  takeNewest: (conversations: Conversation[], isComplete: boolean, isPoll: boolean) => boolean;
  takeMore: (conversations: Conversation[]) => void;
  /** Called with the newest conversations at every poll, also when they are the same as before. */
  onPoll: (conversations: Conversation[]) => void;
  /** All that has come is taken. */
  onChange: () => void;
  onError: (error: ApiError) => void;
}

/** An empty page is the last one, whatever its links say. */
const hasNext = (page?: InboxPage) => Boolean(page?.data?.length) && linkStore.hasAction(page, 'next');

/** Loads a chat's inbox or archive page by page. */
export class InboxLoader extends PollingLoader {
  /** Whether a further page is on its way. */
  isLoadingMore = false;
  protected readonly polls = !vel.mobile;
  private etag?: string;
  /** The page that was loaded last; its link leads to the next one. */
  private last?: InboxPage;

  constructor(private readonly options: InboxLoaderOptions) {
    super();
  }

  get hasMore(): boolean {
    return hasNext(this.last);
  }

  /** Loads the first page; a poll counts only if it tells something new. */
  load(isPoll = false): Promise<void> {
    return this.run(() => this.loadNewest(isPoll), isPoll);
  }

  async loadMore(): Promise<void> {
    const call = linkStore.performAction<InboxPage>(this.last, 'next');
    if (!call) return;
    this.isLoadingMore = true;
    await this.run(async () => {
      try {
        this.last = await this.request(call);
      } finally {
        this.isLoadingMore = false;
      }
      this.options.takeMore(this.last.data ?? []);
      this.options.onChange();
    });
  }

  /** Asks again soon, for something has just happened. */
  expectNews(): void {
    this.polling.noteAnswer(true);
  }

  protected poll(): void {
    void this.load(true);
  }

  protected fail(error: ApiError, isSilent: boolean): void {
    if (!isSilent) this.options.onError(error);
  }

  private async loadNewest(isPoll: boolean): Promise<void> {
    const { installation, listName, takeNewest, onChange, onPoll } = this.options;
    const call = linkStore.performAction<InboxPage>(installation, listName, { limit: vel.mobile ? 10 : 15 });
    const page = call ? await this.request(call) : {};
    const isNew = !isPoll || !page.etag || page.etag !== this.etag;
    this.polling.noteAnswer(isNew);
    if (isPoll) onPoll(page.data ?? []);
    if (!isNew) return;
    this.etag = page.etag;
    const hasLost = takeNewest(page.data ?? [], !hasNext(page), isPoll);
    // Later pages begin further up when something before them has gone.
    if (!this.last || hasLost) this.last = page;
    onChange();
  }
}
