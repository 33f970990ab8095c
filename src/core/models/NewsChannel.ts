import type { Channel, ChannelContentType } from '../records/post';
import { authMgr } from '../session/authMgr';
import { i18n } from '../texts/i18n';

/** A news channel as pages show it. */
export class NewsChannel {
  constructor(readonly raw: Channel) {}

  get id(): string {
    return this.raw.id;
  }

  get title(): string {
    return i18n.getContent(this.raw.config?.localization)?.title ?? '';
  }

  get contentType(): ChannelContentType | undefined {
    return this.raw.contentType;
  }

  get articles(): Channel['articles'] {
    return this.raw.articles;
  }

  /** Where the channel's posts are read from the newest on. */
  get link(): string | undefined {
    return NewsChannel.getChannelLink(this.id, this.contentType);
  }

  /** Whether the user may write posts here. */
  get allowsContribution(): boolean {
    return authMgr.hasRight('CONTRIBUTE', this.raw.rights ?? []);
  }

  /** Whether the user may change the channel itself. */
  get allowsManagement(): boolean {
    return authMgr.hasRight('CONTENT', this.raw.rights ?? []);
  }

  /** Where a new post is written. */
  get adminLink(): string {
    return `/admin/plugin/news/${this.id}/new`;
  }

  /** The address of a channel's posts from an offset on. */
  static getChannelLink(
    id?: string,
    contentType: ChannelContentType = 'articles',
    offset = 0,
  ): string | undefined {
    return id ? `/content/news/archive/${id}/${contentType}/${offset}` : undefined;
  }
}
