import { api } from '../../core/api/api';
import type { ApiError } from '../../core/errors/ApiError';
import type { Conversation } from '../../core/records/conversation';
import type { RegistryModules } from '../../core/registry/modules';
import { zarn } from '../../core/registry/zarn';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import { defaultOnError } from '../../toolkit/ui/failures';
import type { ShownConversation } from '../groups/SettingsPanel';
import { renewConversation } from '../records/conversations';
import { openDirectSettings } from './openDirectSettings';

interface SettingsOwner extends ShownConversation {
  readonly conversation?: Conversation;
  readonly conversationID?: string;
  /** Missing where a link has led to the conversation alone. */
  readonly inbox?: { removeConversation(id: string): void };
  getWidget(): HTMLElement;
}

/** The way from a conversation to its settings: a panel for groups, a short list for two people. */
export class ConversationSettings {
  private panel?: InstanceType<RegistryModules['vel.ui.widget.chatcomponents.GroupSettings']>;
  private opening?: AbortController;

  constructor(
    private readonly owner: SettingsOwner,
    /** The record of the conversation says something else than before. */
    private readonly onChange: () => void,
  ) {}

  open(): void {
    const { conversation } = this.owner;
    if (conversation?.type === 'direct') openDirectSettings(conversation, () => this.owner.refresh(true));
    else void this.openForGroup();
  }

  /** Opens the panel, or shows the group in the open one as it is now. In silence, nobody hears of a failure. */
  async openForGroup(isSilent = false): Promise<void> {
    const { conversationID } = this.owner;
    if (!conversationID || this.opening) return;
    const opening = new AbortController();
    this.opening = opening;
    try {
      const [answer, GroupSettings] = await Promise.all([
        waitForAnswer(api.getConversation(conversationID, true)),
        zarn.load('vel.ui.widget.chatcomponents.GroupSettings'),
      ]);
      if (!opening.signal.aborted) this.showPanel(GroupSettings, answer);
    } catch (error) {
      if (!isSilent) defaultOnError(error as ApiError);
    }
    if (this.opening === opening) this.opening = undefined;
  }

  close(): void {
    this.opening?.abort();
    this.opening = undefined;
    this.panel?.dispose();
    this.panel = undefined;
  }

  private showPanel(
    GroupSettings: RegistryModules['vel.ui.widget.chatcomponents.GroupSettings'],
    answer: Conversation,
  ): void {
    const { owner } = this;
    // The messages come with the next load.
    const data = renewConversation(owner.conversation, { ...answer, messages: undefined });
    this.onChange();
    const options = {
      parent: owner.getWidget(),
      data,
      inbox: owner.inbox,
      conversation: owner,
      onUpdate: () => {
        this.onChange();
        void owner.refresh(true);
      },
      adminMode: Boolean(data.settings?.links?.update),
    };
    if (this.panel && !this.panel._isDisposed) this.panel.refresh(options);
    else {
      this.panel = new GroupSettings();
      this.panel.show(options);
    }
  }
}
