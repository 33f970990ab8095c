import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { Header } from '../../toolkit/header/Header';
import type { HeaderButton, HeaderButtonElement } from '../../toolkit/header/HeaderOptions';
import { hasNewHeader } from '../../toolkit/header/hasNewHeader';
import { getMenuButtons } from '../../toolkit/header/pageButtons';
import { IconGlyph } from '../../toolkit/icons/IconGlyph';
import { getFeedTypes } from './chooseFeedType';
import { createFeedSwitch, keepChoiceFocused } from './createFeedSwitch';
import { FeedTypeSwitchBar } from './FeedTypeSwitchBar';
import type { NewsPage } from './NewsPage';

/** The header of a news page: its title, the way to write a post, and on desktop the choice of the feed's type. */
export class FeedPageHeader {
  element: HTMLElement | null = null;
  private header?: Header;
  private createPost?: HeaderButtonElement;

  constructor(private readonly page: NewsPage) {}

  /** Builds the header anew, for another title or other buttons. */
  render(): void {
    if (!this.page.widget) return;
    // Whoever is reading or writing elsewhere stays there.
    const isElsewhere = this.element && !this.element.contains(document.activeElement);
    keepChoiceFocused(() => this.replace());
    if (!isElsewhere && !this.element?.contains(document.activeElement)) a11yUtil.focusHeader(this.element);
  }

  private replace(): HTMLElement {
    const { page } = this;
    this.dispose();
    this.header = new Header({
      title: { text: page.headerTitle },
      buttons: this.getButtons(),
      withLogo: page.renderAsPage,
      asOverlay: !page.renderAsPage,
    });
    this.element = this.header.getWidget();
    if (vel.mobile) page.widget?.prepend(this.element);
    else {
      if (!hasNewHeader()) this.addActions(this.element);
      this.element.classList.toggle('no-title', !page.headerTitle);
      navigationMgr.updatePageHeader(page);
    }
    return this.element;
  }

  /** Adds the button for a new post if there is a channel for it; nobody waits for that. */
  async loadCreatePost(): Promise<void> {
    const { menuItemID, renderAsPage } = this.page;
    if (appEnvironment.isPublic || this.createPost) return;
    const { getCreatePostButton } = await import('../../toolkit/admin/getCreatePostButton');
    const isMainPage = navigationMgr.isMainPage(this.page);
    const isLeft = !vel.mobile || (vel.platform === 'ios' && !isMainPage);
    this.createPost = await getCreatePostButton({
      menuItemID,
      isMainPage,
      asOverlay: !renderAsPage,
      isAllowed: authMgr.hasRight('ACCESS_ADMIN_DASHBOARD'),
      position: renderAsPage ? (isLeft ? 'left' : 'right right-2') : 'right',
    }).catch(() => undefined);
    if (this.createPost) this.render();
  }

  dispose(): void {
    this.header?.dispose();
    this.element?.remove();
    this.element = null;
  }

  private getButtons(): (HeaderButton | HeaderButtonElement | null)[] {
    const { page, createPost } = this;
    const write = createPost ? [createPost] : [];
    if (vel.mobile)
      return [...(page.renderAsPage ? getPageButtons() : [{ action: page._onClose }]), ...write];
    if (!hasNewHeader()) return [null];
    const { feedType, switchType } = page;
    if (!feedType || getFeedTypes(page.menuItemData).length < 2) return [null, ...write];
    const componentElement = <FeedTypeSwitchBar key="types" currentType={feedType} onSwitch={switchType} />;
    return [null, { position: 'right', componentElement }, ...write];
  }

  private addActions(header: HTMLElement): void {
    const { feedType, menuItemData, switchType } = this.page;
    if (feedType && getFeedTypes(menuItemData).length > 1) {
      header.classList.add('with-switch-feed-bar');
      header.append(createFeedSwitch(feedType, switchType));
    }
    if (!this.createPost) return;
    header.classList.add('buttons-1');
    domUtil.createEl('div', `actions feed-type-${feedType}`, null, null, header).append(this.createPost);
  }
}

/** The buttons on a phone's full page; in the public area there is a menu only on iOS. */
function getPageButtons(): (HeaderButton | null)[] {
  const buttons = getMenuButtons();
  if (!appEnvironment.isPublic || appEnvironment.isIOS) return buttons;
  if (!appEnvironment.isAndroid) return [null];
  const type = 'public-info-button right vel-icon';
  const action = () => navigationMgr.goTo('/about');
  return [buttons[0], { type, text: IconGlyph.info, label: i18n.get('menu.about'), action }];
}
