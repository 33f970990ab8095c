/*
 * Shows the user's bookmarks page by page in a list that is drawn outside React. React renders
 * just the container; once that is in the document, the fill callback sets up a renderer for the
 * posts and a pager that requests them, and ties the pager to changes of cached posts. Both
 * refresh methods go through the same pager.
 */
import type { MouseEvent } from 'react';
import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { Bookmark } from '../../core/records/reaction';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { postReferrerStore } from '../../core/tracking/postReferrerStore';
import { withCloseButton } from '../../toolkit/header/createCloseButton';
import type { HeaderOptions } from '../../toolkit/header/HeaderOptions';
import { parseInternalLink } from '../../toolkit/links/internalLinks';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';
import { ListPager } from '../../toolkit/lists/ListPager';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { ContentListRenderer } from '../lists/ContentListRenderer';

/**
 * One handler on the container serves the links inside it. Clicks beside a link, on links that
 * don't lead into the app, or meant to open elsewhere are left to the browser.
 */
function openPost(event: MouseEvent): void {
  const path = parseInternalLink((event.target as Element).closest('a'));
  if (!path || opensElsewhere(event)) return;
  event.preventDefault();
  // The referrer is taken from the click before navigation leaves the list.
  postReferrerStore.derivePostReferrerFromEvent(event.nativeEvent);
  navigationMgr.goTo(path);
}

/** The posts that the user keeps for later. It follows what happens to them on their own pages. */
class BookmarksPage extends ComponentPage {
  protected override readonly titleKey = 'bookmarks.title';
  protected override readonly transition = 'slide-bottom';
  private pager?: ListPager<Bookmark>;

  protected override getIsOverlay({ asPage }: PageData): boolean {
    return vel.mobile && !asPage;
  }

  protected override getHeader(usual: HeaderOptions): HeaderOptions {
    return withCloseButton(usual, (event) => this._onClose(event));
  }

  /**
   * Until the list has been set up there is no pager, and nothing happens.
   */
  refresh(): void {
    void this.pager?.reload();
  }

  refreshOnPull(): Promise<void> | undefined {
    return this.pager?.reload();
  }

  override render() {
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the links inside are clicked.
    return <div ref={this.fill} className="bookmark-list" onClick={openPost} />;
  }

  /**
   * React calls this with the container and runs the returned function when the container goes. As
   * a field it stays the same function across renders; one made anew in render would have the list
   * torn down and filled again each time.
   */
  private readonly fill = (parent: HTMLElement | null) => {
    if (!parent) return;
    const list = new ContentListRenderer({
      type: 'posts',
      parent,
      blankslate: i18n.get('bookmarks.blankslate'),
      showCategoryHeadline: false,
      useSynchronousRendering: true,
    });
    const pager = new ListPager<Bookmark>({
      list: parent,
      request(offset) {
        // On a phone with 40 posts in the list, a reload asks for 40 at offset 0, and with 8 for
        // 15. Further pages have 15.
        const limit = vel.mobile ? 15 : 25;
        // A list that is renewed below a post stays as long as it is, for its reader comes back to the same place.
        return api.getBookmarks({ limit: offset ? limit : Math.max(limit, list.items.size), offset });
      },
      show(page, isFirst) {
        // The old posts are removed only when the new ones are there, so the list doesn't stand
        // empty during a reload and its size can still be read for the request.
        if (isFirst) list.empty();
        list.render(page);
      },
    });
    // The listener has to be removed with the list, or later changes would reload a pager that is
    // disposed of.
    const stopListening = cacheMgr.on('postsChanged', () => void pager.reload());
    this.pager = pager;
    void pager.loadMore();
    return () => {
      stopListening();
      pager.dispose();
      list.dispose();
    };
  };
}

export const bookmarksPage = new BookmarksPage('bookmarks');

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.bookmarks': BookmarksPage;
  }
}
zarn.setModule('corvane.ui.bookmarks', bookmarksPage);
