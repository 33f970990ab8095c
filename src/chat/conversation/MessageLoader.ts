import { api } from '../../core/api/api';
import { linkStore } from '../../core/links/LinkStore';
import type { Conversation, MessagePage } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { PollingLoader } from '../PollingLoader';
import { ReadingPlace } from '../ReadingPlace';
import { renewConversation } from '../records/conversations';
import { isConnected, keepOlderMessages } from '../records/messages';

/** So near to the first message, in pixels, older ones are asked for, if the reader stays there for so long. */
const REACH = 150;
const PAUSE_MS = 150;

/** Loads one conversation: the newest messages, and older ones as far as somebody reads. */
export abstract class MessageLoader extends PollingLoader {
  readonly place = new ReadingPlace('bottom', () => this.followReader());
  protected readonly polls = vel.mobile;
  private etag?: string;
  private hasLoaded = false;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(
    readonly conversationID: string,
    public conversation: Conversation | undefined,
  ) {
    super();
  }

  /** Loads the newest messages. Only later loads can be silent: when the first one fails, the reader has to know. */
  load(wantsSilence = false): Promise<void> {
    const isSilent = wantsSilence && this.hasLoaded;
    return this.run(() => this.loadNewest(isSilent), isSilent);
  }

  /** Something is new in the conversation. */
  protected abstract takeNews(conversation: Conversation, isSilent: boolean): void;

  /** Loads older messages if the reader stays near the first one. */
  private followReader(): void {
    if (!this.place.isNearTop(REACH)) return;
    this.timer ??= setTimeout(() => {
      this.timer = undefined;
      const { isDisposed, isLoading, conversation, place } = this;
      const isWanted = !isDisposed && !isLoading && place.isNearTop(REACH);
      if (isWanted && linkStore.hasAction(conversation?.messages, 'prev'))
        void this.run(() => this.loadOlder());
    }, PAUSE_MS);
  }

  private async loadNewest(isSilent: boolean): Promise<void> {
    const answer = await this.request(api.getConversation(this.conversationID));
    const isNew = !isSilent || !answer.etag || answer.etag !== this.etag;
    this.polling.noteAnswer(isNew);
    if (isNew) await this.take(answer, isSilent);
    this.followReader();
  }

  private async take(answer: Conversation, isSilent: boolean): Promise<void> {
    const { conversation: known, place } = this;
    let messages: MessagePage = { data: [], ...answer.messages };
    // Who reads earlier messages stays there, so those in between have to come, too.
    while (known && place.isAway && !isConnected(known, messages)) {
      const older = await this.requestOlder(messages);
      if (!older.data.length) break;
      messages = { ...older, data: [...older.data, ...messages.data] };
    }
    this.etag = answer.etag;
    this.hasLoaded = true;
    this.conversation = renewConversation(known, { ...answer, messages });
    this.takeNews(this.conversation, isSilent);
  }

  private async loadOlder(): Promise<void> {
    const { conversation } = this;
    if (!conversation?.messages) return;
    keepOlderMessages(conversation, await this.requestOlder(conversation.messages));
    this.noteChange();
    this.followReader();
  }

  private requestOlder(messages: MessagePage): Promise<MessagePage> {
    const call = linkStore.performAction<MessagePage>(messages, 'prev');
    return call ? this.request(call) : Promise.resolve({ data: [] });
  }
}
