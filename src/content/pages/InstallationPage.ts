import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import type { Installation } from '../../core/records/installation';
import type { MenuNode } from '../../core/records/menu';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { liesAboveOthers } from '../../toolkit/pages/MenuItemComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import { pluginUtil } from '../plugins/pluginUtil';

export interface InstallationPageData extends NavigationData {
  menuItemID?: string;
  installationID?: string;
}

/** A page that shows an installation: in its place, or on phones in a tab of the app. */
export abstract class InstallationPage extends ComponentPage {
  /** Each kind of content brings its own. */
  override readonly frame = null;
  menuItemID?: string;
  menuItemData?: MenuNode;
  installationID?: string;
  installationData?: Installation;
  /** The phone app shows the content in a tab of its own. */
  requiresNativeView = false;
  protected hasFailed = false;
  private isMissing = false;

  /** The page before has just taken its own look away. */
  afterShow(): void {
    navigationMgr.togglePageSpecificStates(this.installationData, { pageEl: this.widget });
  }

  /** Begins with what the menu knows of the installation, and decides how the page is shown. */
  protected begin(data: InstallationPageData, pluginID: string): void {
    const { menuItemID, installationID } = data;
    const item = authMgr.getMenuItem(menuItemID ?? '');
    this.menuItemID = menuItemID;
    this.installationID = installationID ?? item?.installationID;
    this.isOverlay = liesAboveOthers(data);
    this.requiresNativeView = pluginUtil.requiresNativeView(pluginID);
    if (item) this.take(item);
  }

  protected take(item: MenuNode): void {
    const { installation } = item;
    this.menuItemData = item;
    this.menuItemID = item.id;
    this.installationID = item.installationID ?? installation?.id;
    this.installationData = installation;
  }

  /** What the page is called, in the browser's title and in its header; one that doesn't exist has a heading, too. */
  protected getTitles() {
    const fallback = this.isMissing ? i18n.get('notfound.title') : undefined;
    return navigationMgr.getPageTitles(this, this.installationData?.config?.localization, fallback);
  }

  protected showFailure(error: ApiError): void {
    if (isAborted(error)) return;
    this.hasFailed = true;
    this.isMissing = error.type === 'NotFoundException';
    this.updateHeader();
    this.renderTree();
    defaultOnError(error);
  }
}
