import { a11yUtil } from '../../core/a11y/a11yUtil';
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import type { FeedType } from '../../core/records/menu';
import { vel } from '../../core/root/vel';
import type { CreatePostOptions } from '../../toolkit/admin/getCreatePostButton';
import { Header } from '../../toolkit/header/Header';
import type { HeaderButton, HeaderButtonElement } from '../../toolkit/header/HeaderOptions';
import { hasNewHeader } from '../../toolkit/header/hasNewHeader';
import { getPageButtons } from '../../toolkit/header/pageButtons';
import { createFeedSwitch, type FeedChoice, keepChoiceFocused } from './createFeedSwitch';
import { FeedTypeSwitchBar } from './FeedTypeSwitchBar';

/** What the header of a page with posts shows of its page. */
export interface HeadedPage extends PageObject {
  headerTitle: string;
  subtitle?: string;
  /** False while the page is shown as an overlay. */
  renderAsPage: boolean;
  feedType?: FeedType;
  /** Where the page offers both types of feed. */
  feedChoice?: FeedChoice;
  _onClose: (event?: Event | null) => void;
}

/** The header of a page with posts: its title, the way to write one, and on desktop the choice of the feed's type. */
export class FeedPageHeader {
  element: HTMLElement | null = null;
  private header?: Header;
  private createPost?: HeaderButtonElement;
  /** What the present element was built for. */
  private look = '';
  private isOver = false;

  constructor(private readonly page: HeadedPage) {}

  /** Builds the header anew where the page has got another title or other buttons. */
  render(): void {
    const { widget, headerTitle, subtitle, feedType, feedChoice } = this.page;
    if (this.isOver || !widget) return;
    const look = JSON.stringify([headerTitle, subtitle, feedType, feedChoice, Boolean(this.createPost)]);
    if (this.element && look === this.look) return;
    this.look = look;
    // Whoever is reading or writing elsewhere stays there.
    const isElsewhere = this.element && !this.element.contains(document.activeElement);
    keepChoiceFocused(() => this.replace());
    if (!isElsewhere && !this.element?.contains(document.activeElement)) a11yUtil.focusHeader(this.element);
  }

  private replace(): HTMLElement {
    const { page } = this;
    this.remove();
    this.header = new Header({
      title: { text: page.headerTitle },
      subtitle: page.subtitle,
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

  /** Adds the button for a new post if the user may write one; nobody waits for that. */
  async loadCreatePost(options: Omit<CreatePostOptions, 'asOverlay'>): Promise<void> {
    if (vel.isPublic || this.createPost) return;
    const { getCreatePostButton } = await import('../../toolkit/admin/getCreatePostButton');
    const asOverlay = !this.page.renderAsPage;
    this.createPost = await getCreatePostButton({ ...options, asOverlay }).catch(() => undefined);
    if (this.createPost) this.render();
  }

  /** Takes the header away for good; a button that is still on its way comes to nothing. */
  dispose(): void {
    this.isOver = true;
    this.remove();
  }

  private remove(): void {
    this.header?.dispose();
    this.element?.remove();
    this.element = null;
  }

  private getButtons(): (HeaderButton | HeaderButtonElement | null)[] {
    const { page, createPost } = this;
    const write = createPost ? [createPost] : [];
    if (vel.mobile) return [...getPageButtons(!page.renderAsPage, page._onClose), ...write];
    if (!hasNewHeader()) return [null];
    if (!page.feedChoice) return [null, ...write];
    const componentElement = <FeedTypeSwitchBar key="types" {...page.feedChoice} />;
    return [null, { position: 'right', componentElement }, ...write];
  }

  private addActions(header: HTMLElement): void {
    const { feedType, feedChoice } = this.page;
    if (feedChoice) {
      header.classList.add('with-switch-feed-bar');
      header.append(createFeedSwitch(feedChoice));
    }
    if (!this.createPost) return;
    header.classList.add('buttons-1');
    const classes = feedType ? `actions feed-type-${feedType}` : 'actions';
    domUtil.createEl('div', classes, null, null, header).append(this.createPost);
  }
}
