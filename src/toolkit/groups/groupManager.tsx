import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions, NavigationData, PageObject } from '../../core/navigation/PageObject';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../dialog/Dialog';
import { Header } from '../header/Header';
import { getMenuButtons } from '../header/pageButtons';
import { closeOverlay, getOverlayTransition } from '../pages/closeOverlay';
import { renderPage } from '../pages/renderPage';
import { GroupChooser } from './GroupChooser';

interface GroupsData extends NavigationData {
  /** Shows a full page on the mobile layout, not an overlay. */
  asPage?: boolean;
  filter?: Record<string, string>;
}

/** Lets users join and leave groups: in a dialog, on phones on a page, and as a step of signing up. */
class GroupManager implements PageObject {
  readonly id = 'groupManager';
  isOverlay = false;
  widget: HTMLElement | null = null;
  content: HTMLElement | null = null;
  header: HTMLElement | null = null;
  /** The dialog that the chooser stands in. */
  dialog?: { hide(): void } | null;
  private headerWidget?: Header;
  private discovery?: PendingCall<SessionInfo>;

  get title(): string {
    return i18n.get('groupManager.title');
  }

  show({ asPage = false, filter }: GroupsData = {}): unknown {
    this.dispose();
    if (vel.mobile) return this.showPage(!asPage, filter);
    const content = this.getWidget(true);
    this.init(undefined, { filter });
    const okButtonText = i18n.get('groupManager.done');
    const onHide = () => this.leaveDialog();
    this.dialog = new Dialog({ headline: this.title, content, okButtonText, onHide, nativeUI: false });
  }

  /** The chooser's form, which others put into their own page; it stays empty until `init`. */
  getWidget(_embedded?: boolean): HTMLElement {
    if (this.widget) return this.widget;
    this.widget = domUtil.createEl('form', 'group-manager');
    this.widget.addEventListener('submit', (event) => event.preventDefault());
    this.content = domUtil.createEl('div', null, null, null, this.widget);
    return this.widget;
  }

  /** Fills the form for the signed-in user, or for the session of somebody who is signing up. */
  init(
    session?: SessionInfo | null,
    { skipDiscoverProcessing = false, filter }: { skipDiscoverProcessing?: boolean } & GroupsData = {},
  ): void {
    if (session) authMgr.applyTemporarySessionInfo(session);
    const user = session?.user ?? authMgr.getUser();
    if (!user || !this.content) return;
    const onSave = () => skipDiscoverProcessing || this.followChange();
    renderPage(this.content, <GroupChooser user={user} filter={filter} onSave={onSave} />);
  }

  dispose(): void {
    unmountNode(this.widget);
    this.headerWidget?.dispose();
    this.widget?.remove();
    this.widget = this.content = this.header = this.dialog = null;
  }

  _onClose(event?: Event | null, options?: HideOptions): void {
    if (this.isOverlay) closeOverlay(this, event, options);
  }

  /** The closing dialog still shows the form for a moment, and then ends it. */
  private leaveDialog(): void {
    this.widget = this.content = this.dialog = null;
  }

  private showPage(isOverlay: boolean, filter?: GroupsData['filter']): unknown {
    this.isOverlay = isOverlay;
    this.headerWidget = new Header({
      title: { text: this.title },
      buttons: isOverlay ? [{ action: (event) => this._onClose(event) }] : getMenuButtons(),
      withLogo: !isOverlay,
      asOverlay: isOverlay,
    });
    this.header = this.headerWidget.getWidget();
    this.widget = domUtil.createEl('div', `page groups ${isOverlay ? getOverlayTransition() : ''}`);
    this.widget.append(this.header);
    this.content = domUtil.createEl('div', 'page-content scrolling', null, null, this.widget);
    this.init(undefined, { filter });
    return navigationMgr.show(this);
  }

  /** Groups decide what the user sees, so the session is asked for again. */
  private followChange(): void {
    this.discovery = api.abortCall(this.discovery);
    this.discovery = api.discover();
  }
}

export const groupManager = new GroupManager();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.groupManager': GroupManager;
  }
}
zarn.setModule('vel.ui.groupManager', groupManager);
