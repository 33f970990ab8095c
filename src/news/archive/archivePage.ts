/*
 * Shows a channel's posts in one page object that is reused from channel to channel. Its show
 * method compares the request with what is open: the same channel and offset are just loaded
 * again, while anything else ends the old channel, sets the fields for the new one and then starts
 * loading. The overridden methods supply the channel, its posts and the reactions to both, which
 * the base class calls for. Feeds are kept under channel and offset when a channel is left, so
 * that coming back can show them before fresh posts arrive. The id of the channel doubles as the
 * sign that one is open.
 */
import { a11yUtil } from '../../core/a11y/a11yUtil';
import { api } from '../../core/api/api';
import type { PendingCall } from '../../core/api/PendingCall';
import { cacheMgr } from '../../core/cache/cacheMgr';
import { domUtil } from '../../core/dom/domUtil';
import { appEnvironment } from '../../core/environment/appEnvironment';
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { NavigationData } from '../../core/navigation/PageObject';
import type { Channel, ChannelContentType } from '../../core/records/post';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { hasNewHeader } from '../../toolkit/header/hasNewHeader';
import { scrollToTop } from '../../toolkit/links/pageScrolling';
import { getOverlayTransition } from '../../toolkit/pages/closeOverlay';
import { goHome } from '../../toolkit/pages/goHome';
import type { FeedAnswer } from '../feed/FeedEntry';
import { FeedPageHeader } from '../feed/FeedPageHeader';
import { keepFeed, takeKeptFeed } from '../feed/keptFeeds';
import { NewsPage } from '../feed/NewsPage';

interface ArchiveData extends NavigationData {
  installationID?: string;
  type?: ChannelContentType | null;
  /** As the address has it. */
  offset?: string | number;
  /** Phones show it as a full page, too. */
  asPage?: boolean;
}

/** The posts of a channel: all of them, or the older ones from an offset on. One page shows all channels in turn. */
export class ArchivePage extends NewsPage<Channel> {
  readonly id = 'archive';
  channelID = '';
  channelData?: Channel | null;
  initialOffset = 0;
  /** The channel's name, where the header has no room for it in the title. */
  subtitle?: string;
  private type?: ChannelContentType | null;

  async show(data?: ArchiveData | null): Promise<void> {
    if (!data?.installationID) return goHome();
    // A widget that is no longer in the document counts as not shown, so the page is built again
    // even for the same channel.
    const isShown = Boolean(this.channelID && this.widget?.isConnected);
    // The page is already there but lies below something else, so what covers it is closed instead
    // of opening it a second time.
    if (isShown && vel.mobile && navigationMgr.getPage() !== this) {
      navigationMgr.hideAllOverlays(this, { skipTransition: 'allExceptLast' });
    }
    // The offset may come as text: "15" gives 15, and a missing or unreadable one gives 0, the
    // newest posts.
    const initialOffset = Number.parseInt(String(data.offset), 10) || 0;
    const isSame = isShown && data.installationID === this.channelID && initialOffset === this.initialOffset;
    if (!isSame) {
      // The old channel has to be ended before the fields below change, because its feed is kept
      // under a key made from them.
      this.leaveChannel();
      if (isShown) scrollToTop(vel.mobile ? this.content : window);
      else this.build(data);
      this.channelID = data.installationID;
      // The cache may have nothing for this channel. The header then does with what is known until
      // takeSource brings the data.
      this.channelData = cacheMgr.getChannel(this.channelID);
      this.initialOffset = initialOffset;
      this.type = data.type;
      this.widget?.classList.add(`archive-${this.channelID}`);
      this.pageHeader = new FeedPageHeader(this);
      this.refreshHeader();
    }
    // The key is read from the fields, so this must follow their change to the new channel and
    // offset.
    const kept = isSame ? undefined : takeKeptFeed(this.feedKey);
    if (isSame) this.showAgain();
    else this.load();
    if (this.renderAsPage) await navigationMgr.showPage(this);
    else if (!isShown) navigationMgr.showOverlay(this);
    // Showing the page may have taken a while. If loading has brought a feed by then, the kept one
    // is left out, so that it can't replace newer posts.
    if (kept && !this.feed) this.body.showFeed({}, kept.feed);
    a11yUtil.focusHeader(this.header);
  }

  refresh(): void {
    if (this.channelID) this.refreshOnPull();
  }

  /**
   * Older posts get a prefix before the channel's name, joined by a colon; at offset 0 the prefix
   * is false and drops out of the title. The page header must exist before this is called.
   */
  refreshHeader(): void {
    const { channelData, initialOffset } = this;
    const names = navigationMgr.getPageTitles(this, channelData?.config?.localization);
    const type = channelData?.contentType ?? this.type;
    const prefix = initialOffset > 0 && i18n.get(type ? `archive.title.${type}` : 'archive.title');
    const join = (name: string) => [prefix, name].filter(Boolean).join(': ');
    // On compact iOS screens with the old header, the prefix alone becomes the header's title and
    // the name moves to the subtitle. The page's title keeps both.
    const hasSubtitle = prefix && appEnvironment.isIOS && vel.compact && !hasNewHeader();
    this.title = join(names.title);
    this.headerTitle = hasSubtitle ? prefix : join(names.headerTitle);
    this.subtitle = hasSubtitle ? names.headerTitle : undefined;
    this.pageHeader.render();
  }

  /**
   * Without a widget, the next call of show builds the page anew.
   */
  dispose(): void {
    this.leaveChannel();
    this.widget?.remove();
    this.widget = null;
  }

  /** The reader has asked for the posts that are shown already. */
  protected showAgain(): void {
    this.load();
  }

  protected get source(): Channel | null | undefined {
    return this.channelData;
  }

  protected requestSource(): PendingCall<Channel> {
    const { channelID } = this;
    const call = api.getInstallation(channelID) as PendingCall<Channel>;
    // Saving the answer lets the next visit start with the channel's data at once.
    return call.done((channel) => cacheMgr.saveChannel(channelID, channel));
  }

  protected takeSource(channel: Channel): void {
    this.channelData = channel;
    this.refreshHeader();
    // Posts that are already requested are not asked for twice when the channel arrives after
    // them.
    if (!this.postsCall) this.loadPosts();
    this.nameInDocument();
  }

  protected requestPosts(): PendingCall<FeedAnswer> {
    return api.getChannelArticles(this.channelID, { limit: 10, offset: this.initialOffset });
  }

  protected showPosts(answer: FeedAnswer): void {
    const { channelData } = this;
    if (answer.data?.length) {
      // Each post is copied and given its channel, so the objects in the answer stay unchanged.
      const data = answer.data.map((post) => ({ ...post, channel: channelData ?? undefined }));
      this.body.showFeed({ ...answer, data });
      return;
    }
    this.showEmpty();
  }

  /** Says that the channel has no posts from there on. */
  protected showEmpty(): void {
    this.body.clear();
    const text = i18n.get(this.initialOffset > 0 ? 'archive.empty.older' : 'archive.empty');
    this.body.showNote(this.load, text);
  }

  protected followPosts(): void {
    // This marks the channel as read, which it isn't for people who see its older posts only.
    if (this.initialOffset === 0) this.loadSource();
    // A post can't be offered for creation without the channel's data, which may not have come
    // yet.
    if (!this.channelData) return;
    const position = appEnvironment.isAndroid ? 'right right-2' : 'left';
    void this.pageHeader.loadCreatePost({
      channels: [this.channelData],
      position: this.renderAsPage ? position : 'right',
    });
  }

  protected override onPostsError(error: ApiError): void {
    // A channel that doesn't exist leads home; other errors are left to the base class.
    if (error.type === 'NotFoundException') goHome();
    else super.onPostsError(error);
  }

  /**
   * The offset is part of the key, so the newest posts of a channel and its older ones are kept
   * apart.
   */
  private get feedKey(): string {
    return `${this.channelID} ${this.initialOffset}`;
  }

  private build({ asPage, forceOverlay }: ArchiveData): void {
    // Larger screens always get a full page. Phones get one only on request, and not if an overlay
    // is forced or a search overlay is there. The choice is made on building and holds while the
    // page is reused for other channels.
    this.renderAsPage = !vel.mobile || Boolean(asPage && !forceOverlay && !navigationMgr.hasSearchOverlay());
    const transition = this.renderAsPage ? '' : getOverlayTransition();
    this.widget = domUtil.createEl('div', `page ${this.generation} archive ${transition}`.trim());
    this.widget.append(this.body.element);
  }

  /** Ends the channel that is shown; what is still on its way for it comes to nothing. */
  private leaveChannel(): void {
    // The feed is taken here because clearing the body comes before keeping it. The channel's id
    // is emptied at the end, as the key still needs it; a second call then finds no channel and
    // does nothing.
    const { feed, channelID } = this;
    if (!channelID) return;
    this.stopLoading();
    this.body.clear();
    if (feed) keepFeed(this.feedKey, { feed });
    this.pageHeader.dispose();
    this.widget?.classList.remove(`archive-${channelID}`);
    this.channelID = '';
    this.channelData = null;
  }
}

export const archivePage = new ArchivePage();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.ui.archive': ArchivePage;
  }
}
zarn.setModule('corvane.ui.archive', archivePage);
