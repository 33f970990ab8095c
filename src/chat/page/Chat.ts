import { domUtil } from '../../core/dom/domUtil';
import { zarn } from '../../core/registry/zarn';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { Inbox, type InboxOptions } from '../inbox/Inbox';
import './chat.css';

interface ChatOptions extends Omit<InboxOptions, 'activeConversation'> {
  conversationID?: string;
  /** "full" shows the open conversation beside the list, "slim" the list alone. */
  view: 'full' | 'slim';
}

/** A chat: its conversations, and beside them the open one where there is room. */
export class Chat {
  readonly inbox: Inbox;
  readonly widget: HTMLElement;

  constructor({ conversationID, view, ...options }: ChatOptions) {
    if (!options.installation?.id) throw new Error('The "installation" is required!');
    this.inbox = new Inbox({ ...options, activeConversation: conversationID });
    const isFull = view === 'full';
    this.widget = domUtil.createEl('div', isFull ? 'chat-widget full' : 'chat-widget');
    this.widget.append(this.inbox.getWidget());
    if (isFull) this.widget.append(this.inbox.getConversationWidget());
  }

  getWidget(): HTMLElement {
    return this.widget;
  }

  getHeader(usual: HeaderOptions): HeaderOptions {
    return this.inbox.getHeader(usual);
  }

  /** Opens a conversation of the inbox, whichever list is shown. */
  showConversation(id?: string): void {
    if (!id) return;
    this.inbox.showConversation(id);
  }

  refresh(): void {
    this.inbox.refresh();
  }

  dispose(): void {
    this.inbox.dispose();
    this.widget.remove();
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.widget.Chat': typeof Chat;
  }
}
zarn.setModule('vel.ui.widget.Chat', Chat);
