/*
 * Builds and fills the element that holds the channels of one news page. After construction the
 * owner calls fill, which draws the children that the menu brings along, or else draws the cached
 * list and requests the current one. Both ways end in the same rendering, and an element that
 * stays empty takes itself out of the document.
 */
import { api } from '../../core/api/api';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { Spinner } from '../../core/dom/Spinner';
import { isAborted } from '../../core/errors/ApiError';
import type { MenuNode } from '../../core/records/menu';
import type { Channel } from '../../core/records/post';
import { authMgr } from '../../core/session/authMgr';
import { renderItem } from '../menu/renderItem';
import { SidebarChannelListVisibility } from '../menu/SidebarChannelListVisibility';
import { keepFocus } from './keepFocus';

/** The channels of a news page, beneath its entry in the sidebar. */
export class ChannelList {
  readonly element: HTMLElement;

  constructor(
    private readonly newsPage: MenuNode,
    /** Called when the list has been loaded, which can be long after the rest of the menu. */
    private readonly onLoaded: () => void,
  ) {
    const isForActive = newsPage.sidebarChannelList === SidebarChannelListVisibility.ACTIVE;
    const classes = isForActive ? 'channel-list visible-when-selected' : 'channel-list';
    this.element = domUtil.createEl('div', classes, null, { 'data-menuitem-id': newsPage.id });
  }

  /** Shows what the menu or an earlier load knows, and loads what the menu doesn't. */
  fill(): void {
    const { id } = this.newsPage;
    const children = authMgr.getMenuItem(id)?.children?.data;
    if (children) {
      // A child without an installation becomes an empty array, which flatMap drops.
      this.render(children.flatMap(({ installation }) => (installation as Channel) ?? []));
      this.removeIfEmpty();
      return;
    }
    this.render(cacheMgr.getChannelList(id) ?? []);
    // Has to follow the rendering: the spinner is needed only if the cache gave nothing to show.
    this.load(!this.element.hasChildNodes());
  }

  private load(withSpinner: boolean): void {
    const { element, newsPage } = this;
    const spinner = withSpinner ? new Spinner({ parent: element }) : undefined;
    element.classList.toggle('loading', withSpinner);
    api
      .getMenuItemNewsfeed(newsPage.id, 'dashboard', { postLimit: 0 })
      .always(() => {
        // The spinner is a child of the element, so removeIfEmpty would keep an empty list if it
        // were still there.
        spinner?.wrapper.remove();
        element.classList.remove('loading');
      })
      .done(({ data }) => {
        this.render(data);
        this.onLoaded();
        cacheMgr.saveChannelList(newsPage.id, data);
        this.removeIfEmpty();
      })
      .fail((error) => {
        // After a failure a list from the cache stays and an empty one goes. An aborted request
        // says nothing about the channels, so then the element is left alone.
        if (!isAborted(error)) this.removeIfEmpty();
      });
  }

  /** Channels without posts aren't listed. */
  private render(channels: Channel[]): void {
    // Only a known total of 0 hides a channel: with 3 posts it stays, and so it does without
    // articles, as undefined isn't 0.
    const filled = channels.filter(({ articles }) => articles?.total !== 0);
    keepFocus(this.element, () => this.element.replaceChildren(...filled.map(renderChannel)));
  }

  private removeIfEmpty(): void {
    if (!this.element.hasChildNodes()) this.element.remove();
  }
}

function renderChannel(channel: Channel): HTMLElement {
  // Each channel that is drawn also goes into the cache by its own id; those filtered out before
  // don't.
  cacheMgr.saveChannel(channel.id, channel);
  return renderItem({ id: channel.id, installation: channel, pluginID: 'news', nodeType: 'installation' });
}
