import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { appEnvironment } from '../../core/environment/appEnvironment';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { SWITCH_HEIGHT } from '../feed/createFeedSwitch';
import { FeedPage } from '../feed/FeedPage';
import { FeedPageHeader } from '../feed/FeedPageHeader';
import { type ClassicFeed, ClassicPageContent } from './ClassicPageContent';

/**
 * The news of a menu item where the newer feed isn't used. Each menu item has one such page, which keeps its posts, so
 * that readers who come back see them at once.
 */
export class ClassicFeedPage extends FeedPage {
  protected override readonly generation = 'classic-feed';
  override readonly keepsPlace = false;
  protected override readonly body = new ClassicPageContent(this, () => this.describeFeed(), true);

  /** The posts come first, and readers find the choice of the feed by scrolling up. */
  override get initialScrollOffset(): number {
    return vel.mobile && !vel.isPublic && this.feedChoice ? SWITCH_HEIGHT : 0;
  }

  override async show(data?: NavigationData | null): Promise<void> {
    // The reader may have asked for the page that is shown.
    if (this.widget) this.dispose();
    this.pageHeader = new FeedPageHeader(this);
    await super.show(data);
    const kept = cacheMgr.getView('feed', this.menuItemID);
    // The same news can lie above each other on phones; the page below is the one that readers come back to.
    if (!kept || !navigationMgr.history.includes(kept)) cacheMgr.saveView('feed', this.menuItemID, this);
  }

  protected override loadPosts(): void {
    this.body.showLoading();
    // Each type has a list of its own, which is there from now on.
    this.shownType = this.feedType;
    super.loadPosts();
  }

  private describeFeed(): ClassicFeed {
    const { menuItemID, feedType = 'dashboard' } = this;
    const isDashboard = feedType === 'dashboard';
    return {
      name: feedType,
      options: {
        type: feedType,
        useArchiveLink: isDashboard,
        usePostCount: isDashboard,
        useFirstPostEnlarging: enlargesFirstPost(),
        allowSmallPicturePosts: isDashboard && !vel.compact,
        noInteractions: vel.isPublic,
        noAuthor: vel.isPublic,
        listenForPostsChanges: !vel.isPublic,
        useSynchronousRendering: true,
      },
      request: (offset) => api.getMenuItemNewsfeed(menuItemID, feedType, { limit: 15, offset }),
    };
  }
}

/** Whether the first post of a feed has a large picture. */
export function enlargesFirstPost(): boolean {
  return vel.compact || !appEnvironment.getWhitelabelOption('quenlorAdjustments');
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.feed': typeof ClassicFeedPage;
  }
}
zarn.setModule('vel.ui.feed', ClassicFeedPage);
