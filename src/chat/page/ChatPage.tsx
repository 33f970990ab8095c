/*
 * Puts a chat into the frame of a menu page and keeps it between visits. `show` settles which
 * conversation is to be open, then builds the page, uncovers it or has the navigation show it. The
 * chat is made by `getChat`, whether the header or the tree asks first. `dispose` notes the open
 * conversation, from which the next chat begins.
 */
import { cacheMgr } from '../../core/cache/cacheMgr';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { isClientRestarting, keepOverRestart } from '../../core/session/keepOverRestart';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { Loader } from '../../toolkit/loader/Loader';
import type { PageData, UsualHeader } from '../../toolkit/pages/ComponentPage';
import { liesAboveOthers, MenuItemComponentPage } from '../../toolkit/pages/MenuItemComponentPage';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { ConversationView } from '../conversation/ConversationView';
import { HandBuilt } from '../HandBuilt';
import { Chat } from './Chat';

interface ChatData extends PageData {
  conversationID?: string;
}

/** On phones no address names the open conversation. A restart of the client, as for a new sign-in, leads back to it. */
const restoreOpen = keepOverRestart('openConversation', () => {
  const page = navigationMgr.getPage();
  const isInChat = vel.mobile && page instanceof ConversationView && page.inbox;
  // A list of one ID or none, so that `show` can take the first entry and gets undefined when
  // there is nothing to go back to.
  return isClientRestarting() && isInChat && page.conversationID ? [page.conversationID] : [];
});

/** A chat of the menu. Each is kept, and on desktops comes back with the conversation that was open. */
export class ChatPage extends MenuItemComponentPage {
  /**
   * The conversation to open next. It isn't updated while people move about in the inbox, only by
   * `show` and `dispose`.
   */
  conversationID?: string;
  chat?: Chat;

  constructor() {
    super('chat');
  }

  /**
   * Parts without a value are left out, for `classList.add` in `init` throws on an empty name.
   * With installation "i1" of plugin "talk" and no menu item this gives "plugin-talk plugin-i1".
   */
  override get classNames(): string {
    const { installation, installationID, menuItemID } = this;
    const names = [installation?.pluginID ?? 'generic', installationID, menuItemID];
    return names.flatMap((name) => (name ? `plugin-${name}` : [])).join(' ');
  }

  override async show(data?: ChatData | null): Promise<void> {
    const [leftID] = restoreOpen();
    // An ID passed in wins. Without one, phones take what a restart has left, if anything, and
    // desktops stay with the conversation from before.
    this.conversationID = data?.conversationID ?? (vel.mobile ? leftID : this.conversationID);
    // This and the next value are read before the awaits below, since showing the page can change
    // both.
    const isNew = !this.widget;
    const isHere = !vel.mobile && navigationMgr.page === this;
    if (isNew) {
      // Decided once, for a new page; later calls go by it.
      this.isOverlay = this.getIsOverlay(data ?? {});
      await super.show(data);
    } else if (this.isOverlay && navigationMgr.history.includes(this)) await this.uncover();
    else await navigationMgr.show(this);
    // A new page on desktops begins with it.
    if (vel.mobile || !isNew) this.chat?.showConversation(this.conversationID);
    if (vel.mobile && !isNew) this.chat?.inbox.list.look();
    // Only a call that names a conversation moves the focus to its field, and not when the page
    // was already in front on a desktop.
    if (data?.conversationID && !isHere) void this.chat?.inbox.conversation.focusField();
  }

  override init(item: MenuNode): void {
    super.init(item);
    this.widget?.classList.add(...this.classNames.split(' '));
    cacheMgr.saveView(this.id, this.menuItemID, this);
  }

  refresh(): void {
    this.chat?.refresh();
  }

  /** The lists and conversations of the chat outlive each drawing of the page. */
  override render = () => this.chat && <HandBuilt element={this.chat.widget} />;

  override renderError = () => (
    <ErrorBlankSlate errorMessage={i18n.get('page.error')} onReloadClick={() => void this.loadMenuItem()} />
  );

  /**
   * `getChat` has to come before `super.renderTree`, because `render` has nothing to give without
   * a chat. Until the installation is known, a loader takes the place.
   */
  override renderTree(): void {
    const { installation, renderContainer } = this;
    const chat = installation && this.getChat(installation);
    if (chat) super.renderTree();
    else if (renderContainer) renderThemed(renderContainer, <Loader />);
    // On phones a conversation lies over the page, which has to be there.
    if (navigationMgr.history.includes(this)) chat?.showConversation(this.conversationID);
  }

  /**
   * The ID is noted before the chat is dropped. If no chat was ever made, `conversationID` stays
   * as it is.
   */
  override dispose(): void {
    const { conversation, _activeConversationID: openID } = this.chat?.inbox ?? {};
    // What has ended doesn't come back.
    if (conversation) this.conversationID = conversation.isOver ? undefined : openID;
    this.chat?.dispose();
    this.chat = undefined;
    super.dispose();
  }

  protected override getIsOverlay(data: PageData): boolean {
    return liesAboveOthers(data);
  }

  protected override getHeader(usual: UsualHeader): HeaderOptions {
    const header = super.getHeader(usual);
    return vel.mobile && this.installation ? this.getChat(this.installation).getHeader(header) : header;
  }

  /** Closes what lies above the page. */
  private async uncover(): Promise<void> {
    await navigationMgr.waitForOverlays();
    // Read after the wait, as overlays in motion may still alter it. With a history of home, this
    // page and a profile, `kept` is home and this page.
    const { history } = navigationMgr;
    const kept = history.slice(0, history.indexOf(this) + 1);
    navigationMgr.hideAllOverlays(kept, { skipTransition: 'allExceptLast' });
  }

  /**
   * The options count only for the first call. Later ones get the same chat until `dispose` clears
   * it.
   */
  private getChat(installation: Installation): Chat {
    this.chat ??= new Chat({
      installation,
      conversationID: this.conversationID,
      view: vel.mobile ? 'slim' : 'full',
      clientView: this,
      onUpdateUnreadCount: () => navigationMgr.updateTitle(this),
    });
    return this.chat;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.chat': typeof ChatPage;
  }
}
zarn.setModule('vel.ui.chat', ChatPage);
