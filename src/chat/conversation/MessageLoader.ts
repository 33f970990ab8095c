import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import type { Conversation, MessagePage } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { PollingLoader } from '../PollingLoader';
import { renewConversation } from '../records/conversations';
import { isConnected, keepOlderMessages } from '../records/messages';
import type { MessageList } from './MessageList';

interface MessageLoaderOptions {
  list: MessageList;
  /** Something is new in the conversation. */
  onChange: (conversation: Conversation, isSilent: boolean) => void;
  onError: (error: ApiError, isSilent: boolean) => void;
  /** It is time to ask for news, if somebody is there to see them. */
  onPoll: () => void;
}

/** So long the reader is near the first message before older ones are asked for. */
const PAUSE_MS = 150;

/** Loads one conversation: the newest messages, and older ones as far as somebody reads. */
export class MessageLoader extends PollingLoader {
  protected readonly polls = vel.mobile;
  private etag?: string;
  private hasLoaded = false;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    readonly conversationID: string,
    public conversation: Conversation | undefined,
    private readonly options: MessageLoaderOptions,
  ) {
    super();
  }

  /** Loads the newest messages. Only later loads can be silent: when the first one fails, the reader has to know. */
  load(wantsSilence = false): Promise<void> {
    const isSilent = wantsSilence && this.hasLoaded;
    return this.run(() => this.loadNewest(isSilent), isSilent);
  }

  /** Loads older messages if the reader stays near the first one. */
  readonly followReader = (): void => {
    this.timer ??= setTimeout(() => {
      this.timer = undefined;
      const { isDisposed, isLoading, conversation, options } = this;
      const isWanted = !isDisposed && !isLoading && options.list.isAtStart();
      if (isWanted && linkStore.hasAction(conversation?.messages, 'prev'))
        void this.run(() => this.loadOlder());
    }, PAUSE_MS);
  };

  protected poll(): void {
    this.options.onPoll();
  }

  protected fail(error: ApiError, isSilent: boolean): void {
    this.options.onError(error, isSilent);
  }

  private async loadNewest(isSilent: boolean): Promise<void> {
    const answer = await this.request(api.getConversation(this.conversationID));
    const isNew = !isSilent || !answer.etag || answer.etag !== this.etag;
    this.polling.noteAnswer(isNew);
    if (isNew) await this.take(answer, isSilent);
    this.followReader();
  }

  private async take(answer: Conversation, isSilent: boolean): Promise<void> {
    const { conversation: known, options } = this;
    let { messages = { data: [] } } = answer;
    // Who reads earlier messages stays there, so those in between have to come, too.
    while (known && options.list.isReadingBack() && !isConnected(known, messages)) {
      const older = await this.requestOlder(messages);
      if (!older.data.length) break;
      messages = { ...older, data: [...older.data, ...messages.data] };
    }
    this.etag = answer.etag;
    this.hasLoaded = true;
    this.conversation = renewConversation(known, { ...answer, messages });
    options.onChange(this.conversation, isSilent);
  }

  private async loadOlder(): Promise<void> {
    const { conversation, options } = this;
    if (!conversation?.messages) return;
    keepOlderMessages(conversation, await this.requestOlder(conversation.messages));
    options.list.draw(conversation);
    this.followReader();
  }

  private requestOlder(messages: MessagePage): Promise<MessagePage> {
    const call = linkStore.performAction<MessagePage>(messages, 'prev');
    return call ? this.request(call) : Promise.resolve({ data: [] });
  }
}
