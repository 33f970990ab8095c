import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { domUtil } from '../../core/dom/domUtil';
import type { SessionInfo } from '../../core/records/session';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { ComponentPage, type PageData } from '../pages/ComponentPage';
import { renderThemed } from '../theme/renderThemed';
import { GroupChooser } from './GroupChooser';

interface GroupsData extends PageData {
  filter?: Record<string, string>;
}

/** Lets users join and leave groups: in a dialog, on phones on a page, and as a step of signing up. */
class GroupManager extends ComponentPage {
  protected override readonly titleKey = 'groupManager.title';
  private filter?: GroupsData['filter'];
  private discovery?: PendingCall<SessionInfo>;

  override show(data?: GroupsData | null): Promise<void> {
    this.filter = data?.filter;
    return super.show(data);
  }

  protected override getDialog() {
    return { okButtonText: i18n.get('groupManager.done') };
  }

  override render() {
    const user = authMgr.getUser();
    return user && <GroupChooser user={user} filter={this.filter} onSave={() => this.followChange()} />;
  }

  /** The chooser's form, which others put into their own page; it stays empty until `init`. */
  override getWidget(isEmbedded = false): HTMLElement {
    if (!isEmbedded || this.widget) return super.getWidget();
    this.widget = domUtil.createEl('form', 'group-manager');
    this.widget.addEventListener('submit', (event) => event.preventDefault());
    this.renderContainer = domUtil.createEl('div', null, null, null, this.widget);
    return this.widget;
  }

  /** Fills that form for the session of somebody who is signing up, and who sees nothing else yet. */
  init(session: SessionInfo, { skipDiscoverProcessing = false } = {}): void {
    authMgr.applyTemporarySessionInfo(session);
    if (!session.user || !this.renderContainer) return;
    const onSave = () => skipDiscoverProcessing || this.followChange();
    renderThemed(this.renderContainer, <GroupChooser user={session.user} onSave={onSave} />);
  }

  /** Groups decide what the user sees, so the session is asked for again. */
  private followChange(): void {
    this.discovery = api.abortCall(this.discovery);
    this.discovery = api.discover();
  }
}

export const groupManager = new GroupManager('groupManager');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.groupManager': GroupManager;
  }
}
zarn.setModule('vel.ui.groupManager', groupManager);
