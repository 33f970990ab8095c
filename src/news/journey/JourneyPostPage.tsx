import { zarn } from '../../core/registry/zarn';
import { getQueryParam } from '../../core/util/queryParams';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { ComponentPage, type PageData } from '../../toolkit/pages/ComponentPage';
import { journeyApi } from './JourneyApi';
import { JourneyPost } from './JourneyPost';
import { JourneyPostDetail } from './JourneyPostDetail';

interface JourneyPageData extends PageData {
  postID?: string;
  isPreview?: boolean;
}

/** A post that its reader has got on a journey, or a preview for those who write it. */
export class JourneyPostPage extends ComponentPage {
  protected override readonly titleKey = 'journeys.post.title';
  override readonly frame = { pluginId: 'journey-post', trackRenderTime: true };
  journeyPostID?: string;
  journeyPost?: JourneyPost;
  isPreview = false;
  /** The language in which a preview is asked for. */
  private locale?: string | null;
  private loading?: AbortController;

  constructor() {
    super('journey-post');
  }

  override get classNames(): string {
    return this.journeyPostID ? `journey-post-${this.journeyPostID}` : '';
  }

  /** Loads the post first: readers who go elsewhere meanwhile don't get it over what they have chosen. */
  async beforeShow(data?: JourneyPageData | null): Promise<void> {
    this.journeyPostID = data?.postID;
    this.isPreview = Boolean(data?.isPreview);
    this.locale = getQueryParam('language', data?.search ?? window.location.search);
    await this.load();
  }

  override async show(data?: JourneyPageData | null): Promise<void> {
    await super.show(data);
    if (!this.journeyPost || this.isPreview) return;
    journeyApi.trackPostVisit(this.journeyPost.id).catch(() => {});
  }

  refresh(): void {
    this.renderTree();
  }

  /** Loads the post, and shows it if the page is there. */
  readonly load = async (): Promise<void> => {
    this.loading?.abort();
    this.loading = new AbortController();
    const { signal } = this.loading;
    const post = await this.request(signal).catch(() => undefined);
    if (signal.aborted) return;
    this.journeyPost = post && new JourneyPost(post, this.isPreview);
    this.renderTree();
  };

  override render() {
    const { journeyPost, load } = this;
    return journeyPost ? <JourneyPostDetail post={journeyPost} /> : <ErrorBlankSlate onReloadClick={load} />;
  }

  override dispose(): void {
    this.loading?.abort();
    super.dispose();
  }

  private async request(signal: AbortSignal) {
    const { journeyPostID: id, isPreview, locale } = this;
    if (!id) return undefined;
    return isPreview
      ? journeyApi.getJourneyPostPreview(id, locale, signal)
      : journeyApi.getJourneyPost(id, signal);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    JourneyPostPage: typeof JourneyPostPage;
  }
}
zarn.setModule('JourneyPostPage', JourneyPostPage);
