/*
 * Shows a folder of the menu, first from what the session already knows and then, if that has no
 * entries, from the server. Both a first load and later refreshes run through one loading method,
 * which cancels its predecessor, stores the result and draws the page again. The fields for
 * entries and failure decide together whether the card's entries, a loader or an error is seen. A
 * change of unread marks can also start a load for as long as the page lives.
 */
import { api } from '../../core/api/api';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { unreadCountService } from '../../core/links/UnreadCountService';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { MenuNode } from '../../core/records/menu';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { Loader } from '../../toolkit/loader/Loader';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { goHome } from '../../toolkit/pages/goHome';
import { defaultOnError } from '../../toolkit/ui/failures';
import { FolderCard } from './FolderCard';

interface FolderPageData extends PageData {
  menuItemID?: string;
}

/** A folder of the branch's menu: what it is about, and the way to all that it holds. */
export class MenuFolderPage extends ComponentPage {
  menuItemID = '';
  menuItemData?: MenuNode;
  headerTitle = '';
  /** What the folder holds, once it is known. */
  private entries: MenuNode[] = [];
  private hasFailed = false;
  /**
   * The request under way, if any. One field is enough, since a load asks for the folder and its
   * children one after the other.
   */
  private call?: PendingCall<unknown>;
  private stopListening?: () => void;

  constructor() {
    super('menuPage');
  }

  override get classNames(): string {
    return `menupage-${this.menuItemID}`;
  }

  override async show(data?: FolderPageData | null): Promise<void> {
    // Leaves before anything is subscribed or loaded, so dispose must cope with fields that were
    // never set.
    if (!data?.menuItemID) return goHome();
    this.menuItemID = data.menuItemID;
    this.menuItemData = authMgr.getMenuItem(this.menuItemID);
    this.entries = this.menuItemData?.children?.data ?? [];
    this.stopListening = unreadCountService.on('hasUnreadsChanged', ({ oldValue }) => {
      if (oldValue) void this.load();
    });
    // Showing starts before the load but is awaited after it, so the request doesn't wait for the
    // page to be in place.
    const shown = super.show(data);
    // A known folder is handed over, which saves the request for the folder itself; an unknown one
    // is asked for by its id.
    if (this.entries.length === 0) void this.load(this.menuItemData);
    await shown;
  }

  /** On phones, only the entries of the menu's top level are full pages. */
  protected override getIsOverlay({ forceOverlay }: PageData): boolean {
    // Undefined for a folder that the menu doesn't know, which therefore becomes an overlay on
    // phones.
    const isAtTop = this.menuItemData && !this.menuItemData.parent;
    return Boolean(forceOverlay) || (vel.mobile && (!isAtTop || navigationMgr.hasSearchOverlay()));
  }

  refresh(): Promise<void> {
    return this.load();
  }

  refreshOnPull(): Promise<void> {
    return this.load();
  }

  refreshHeader(): void {
    this.updateHeader();
  }

  override updateHeader(): void {
    // Copies the titles onto the page itself, where getHeader reads headerTitle; they must be in
    // place before the header is updated.
    Object.assign(this, navigationMgr.getPageTitles(this, this.menuItemData?.config?.localization));
    super.updateHeader();
  }

  protected override getHeader(usual: HeaderOptions): HeaderOptions {
    return { ...usual, title: { text: this.headerTitle } };
  }

  override render() {
    // Taking load off the instance is fine because it is an arrow function and keeps its this.
    const { menuItemData, entries, hasFailed, load } = this;
    // Entries from before win over a failed reload: loader and error appear only while there are
    // none.
    return (
      <>
        {menuItemData && <FolderCard folder={menuItemData} entries={entries} />}
        {entries.length === 0 && !hasFailed && <Loader asRelative />}
        {entries.length === 0 && hasFailed && (
          <ErrorBlankSlate errorMessage={i18n.get('menuPage.error')} onReloadClick={() => void load()} />
        )}
      </>
    );
  }

  override dispose(): void {
    this.stopListening?.();
    this.call = abortCall(this.call);
    super.dispose();
  }

  /** Loads the folder with its entries, or the entries alone. What is shown stays until the new ones are there. */
  private readonly load = async (known?: MenuNode): Promise<void> => {
    // The older call then fails as aborted, which showFailure ignores, so it can't mark the newer
    // load as failed.
    abortCall(this.call);
    this.hasFailed = false;
    // Drawn at once so that an earlier error gives way to the loader during another try.
    this.renderTree();
    try {
      const folder = known ?? (await this.request(api.getMenuItem(this.menuItemID)));
      const carried = folder.children?.data ?? [];
      const { data } = carried.length
        ? { data: carried }
        : await this.request(api.getMenuItemChildren(folder.id));
      // Stored before the check for emptiness, so even an empty folder brings its title and
      // description along with the error.
      this.take(folder, data);
      // An empty folder is a mistake of the server: readers are offered another try.
      if (data.length === 0) throw {};
    } catch (error) {
      this.showFailure(error as ApiError);
    }
  };

  private request<Answer>(call: PendingCall<Answer>): PendingCall<Answer> {
    this.call = call;
    return call;
  }

  private take(folder: MenuNode, entries: MenuNode[]): void {
    this.menuItemData = folder;
    this.entries = entries;
    if (folder.unreadMarker) unreadCountService.discoveredUnreadMarker(folder.unreadMarker);
    this.updateHeader();
    this.renderTree();
    // A load may end while another page is in front, whose mark on the root element must stay.
    if (navigationMgr.getPage() === this) navigationMgr.showPageIdentifierToDocRootEl(this);
  }

  private showFailure(error: ApiError): void {
    if (isAborted(error)) return;
    this.hasFailed = true;
    this.renderTree();
    defaultOnError(error);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.menuPage': typeof MenuFolderPage;
  }
}
zarn.setModule('vel.ui.menuPage', MenuFolderPage);
