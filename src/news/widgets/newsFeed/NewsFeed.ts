/*
 * Loads the posts of a news page or channel and draws them into a widget. The constructor prepares
 * the config, and the loading starts after rendering or on a refresh: it asks for the source and
 * its posts together, then passes both on to be drawn, or puts a note in their place when there
 * are none or the request fails. The list element and the view are kept between loads. Whether the
 * list is in the document tells if posts are on show, which decides between spinner and quiet
 * renewal, and whether a failure is mentioned at all.
 */
import { ContentWidget } from '../../../content/widgets/ContentWidget';
import { showStoredForm } from '../../../content/widgets/editor/showStoredForm';
import { hasCurrentDesign } from '../../../content/widgets/settings/hasCurrentDesign';
import type { WidgetConfig } from '../../../content/widgets/WidgetConfig';
import { abortCall, type PendingCall } from '../../../core/api/PendingCall';
import { domUtil } from '../../../core/dom/domUtil';
import { element } from '../../../core/dom/element';
import { Spinner } from '../../../core/dom/Spinner';
import { featureFlags } from '../../../core/environment/featureFlags';
import { type ApiError, isAborted } from '../../../core/errors/ApiError';
import { unreadCountService } from '../../../core/links/UnreadCountService';
import type { MenuNode } from '../../../core/records/menu';
import type { Channel } from '../../../core/records/post';
import { zarn } from '../../../core/registry/zarn';
import { keepAskTime } from '../../../core/requests/send';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { createFailureNote } from '../../../toolkit/lists/createFailureNote';
import { type FeedAnswer, isPost } from '../../feed/FeedEntry';
import { createClassicView, createListView, type FeedView } from './FeedView';
import { getSourceLink, isByChannel, readFeedSettings, requestPosts, requestSource } from './feedSettings';
import { type FeedOption, type NewsFeedValues, readFeedValues, writeFeed } from './storedFeed';
import './newsFeed.css';

/** The posts of a news page or a channel as part of a page. */
export class NewsFeed extends ContentWidget<FeedOption> {
  static readonly registryName = 'corvane.content.widgets.NewsFeed';
  protected readonly kind = 'news-feed';
  override readonly mayBeEmpty = true;
  /**
   * Read once, right after super() and before the constructor's own lines; later changes to the
   * config don't reach it.
   */
  private readonly settings = readFeedSettings(this.config);
  private readonly list = domUtil.createEl('div');
  private readonly spinner = new Spinner({ cssClass: 'alone' });
  /**
   * Made with the first posts and then kept, even while a note takes the list's place.
   */
  private view?: FeedView;
  /**
   * The running requests; as long as there are some, another load is turned away.
   */
  private calls: PendingCall<unknown>[] = [];

  constructor(config: WidgetConfig<FeedOption> = {}) {
    super(config);
    // The content type isn't known before loading, so the title of channel c1 leads to
    // /content/news/channel/c1/posts/0.
    if (this.settings.linksTitle) config.titleLink = getSourceLink(this.settings);
    // In the editor it stays as it is stored.
    if (!config.isEditor) config['hide-if-empty'] = config['hide-if-empty'] === 'true';
  }

  static getCode(values: NewsFeedValues): string {
    return writeFeed(NewsFeed.registryName, values);
  }

  override get wrapperClassName(): string {
    return `${super.wrapperClassName} dynamic-widget-with-ptr`;
  }

  protected override get menu() {
    return hasCurrentDesign(this.config) ? ('vertical' as const) : undefined;
  }

  protected override getValues(): NewsFeedValues {
    return readFeedValues(this.config);
  }

  protected _initUI(root: HTMLElement): void {
    if (this.config.isEditor) showStoredForm(root, 'NewsFeed', this.config);
    else root.classList.add('loading');
  }

  /** What scrolls the posts is known once the widget stands in its page. */
  override afterRender(): void {
    void this.load();
  }

  override refresh(): void {
    void this.load();
  }

  override dispose(): void {
    // A call that fails because it was aborted draws no note, as showFailure passes over it.
    for (const call of this.calls) abortCall(call);
    this.view?.dispose();
    super.dispose();
  }

  /** Loads the first posts; those from before stay until the new ones are there. */
  private async load(): Promise<void> {
    const { config, settings, widget } = this;
    // A refresh during a running load is dropped, not queued.
    if (config.isEditor || this.calls.length > 0 || !widget) return;
    // Ids are stripped of characters unfit for an address, so one made up of nothing else ends
    // here too.
    if (!settings.newspageId && !settings.channelId) {
      this.showNote(settings.errorText || i18n.get('startpage.widget.NewsFeed.config-error'));
      return;
    }
    if (this.list.isConnected) widget.classList.add('refresh');
    else this.spinner.showOrAdd(widget);
    const source = requestSource(settings);
    const posts = requestPosts(settings, this.start);
    // Set before the first await, so that a second load started meanwhile finds it filled.
    this.calls = [source, posts];
    // The first failure settles this, and since the handler returns nothing, answers is then
    // undefined while the clean-up below still runs.
    const answers = await Promise.all([source, posts]).catch((error: ApiError) => this.showFailure(error));
    this.calls = [];
    this.spinner.wrapper.remove();
    widget.classList.remove('loading', 'refresh');
    if (answers) this.show(...answers);
  }

  /**
   * The offset counts posts, not channels: a dashboard stored with offset 3 still begins with its
   * first channel.
   */
  private get start(): number {
    return isByChannel(this.settings) ? 0 : this.settings.offset;
  }

  private show(source: MenuNode | Channel, answer: FeedAnswer): void {
    const { settings, list, start } = this;
    // The note takes the list out of the document; a later answer with posts puts it back.
    if (!answer.data?.length) {
      this.showNote(settings.blankslate || i18n.get('feed.blank-slate'));
      return;
    }
    // The settings drop the channel id when there is a news page, so with an id the source is
    // surely a channel.
    const channel = settings.channelId ? (source as Channel) : undefined;
    // An entry's own channel wins, and entries that aren't posts pass unchanged.
    const data = answer.data.map((entry) =>
      isPost(entry) ? { ...entry, channel: entry.channel ?? channel } : entry,
    );
    // Happens for the first posts and after a note. A renewal leaves the list and its link where
    // they are.
    if (!list.isConnected) this.widget?.replaceChildren(list, ...this.createLink(source.contentType));
    this.view ??= featureFlags.has('ostrelan_news_feed')
      ? createListView(list, settings)
      : createClassicView(list, settings, start);
    // Before the posts, whose heights are measured as soon as they are drawn.
    this.setHidden(false);
    // The entries were copied into a new object, so the original answer goes along to pass on when
    // it was asked for. A like given after that must outlast it.
    this.view.show(keepAskTime({ ...answer, data }, answer), channel);
    // Who sees only some posts of each channel hasn't seen all that is new.
    if (settings.offset === 0 && !isByChannel(settings)) unreadCountService.handleUnread(source.unreadMarker);
  }

  /** The link to all posts, which stands below them; an endless list has none. */
  private createLink(contentType?: string): HTMLElement[] {
    const { linkText, isEndless } = this.settings;
    if (!linkText || isEndless) return [];
    const classes = `read-more internal-link${vel.touch ? ' clickable' : ''}`;
    return [element('a', classes, [linkText], { href: getSourceLink(this.settings, contentType) })];
  }

  private showFailure(error: ApiError): void {
    // Posts from before can still be read.
    if (isAborted(error) || this.list.isConnected) return;
    this.showNote(i18n.get('startpage.widget.NewsFeed.load-error'), () => void this.load());
  }

  private showNote(text: string, retry?: () => void): void {
    // Missing ids lead here before the load reaches its own clean-up, so the class has to go here
    // as well.
    this.widget?.classList.remove('loading');
    this.widget?.replaceChildren(createFailureNote(retry, text));
    this.setHidden(true);
  }

  /**
   * Hides nothing itself: it hands the widget to the matching hook of the config, if there is one,
   * and only when empty feeds are to be hidden.
   */
  private setHidden(isHidden: boolean): void {
    const { config, widget } = this;
    if (widget && config['hide-if-empty']) (isHidden ? config.onHide : config.onShow)?.(widget);
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.NewsFeed': typeof NewsFeed;
  }
}
// Importing the module is enough to register the widget under the name that getCode stores.
zarn.setModule(NewsFeed.registryName, NewsFeed);
