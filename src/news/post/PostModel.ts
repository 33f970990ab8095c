import { appEnvironment } from '../../core/environment/appEnvironment';
import { linkStore } from '../../core/links/LinkStore';
import { NewsChannel } from '../../core/models/NewsChannel';
import type { Links } from '../../core/records/link';
import type { MediaImage } from '../../core/records/media';
import type { ChannelContentType, Post, PostContent, PostSource, VideoRecord } from '../../core/records/post';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import type { SharedItem } from '../../core/runtime/Runtime';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { dateIsPast } from '../../toolkit/dates/formatDate';
import { getShareURL } from '../../toolkit/links/addresses';
import type { MediaBoxItem } from '../../toolkit/mediaBox/MediaBoxItem';
import { prependDomain } from '../../toolkit/text/addresses';
import { limitText } from '../../toolkit/text/limitText';
import { getDisplayAuthor } from './getDisplayAuthor';
import { getFeedText, getShareText } from './getFeedText';
import { getContentKind, getPostLink } from './getPostLink';
import { getUpdateParts } from './getUpdateParts';

/** How far the reader’s clock may be behind. */
const TOLERANCE_MS = 600_000;

/** What the device's share sheet gets. */
interface NativeShareInfo extends Pick<SharedItem, 'text'> {
  url: string;
  subject?: string;
}

/** A post as its card shows it: in the reader's language, with what the reader may do. */
export class PostModel {
  /** The post's texts and media in the reader's language. */
  protected readonly texts: PostContent;

  constructor(readonly data: Post) {
    this.texts = i18n.getContent(data.contents) ?? {};
  }

  get id(): string {
    return this.data.id;
  }
  get contentType(): ChannelContentType {
    return getContentKind(this.data.channel);
  }
  /** The post's page in the client. */
  get link(): string {
    return getPostLink(this.data);
  }
  get links(): Links | undefined {
    return this.data.links;
  }
  get published(): string | undefined {
    return this.data.published ?? undefined;
  }
  get updated(): string | undefined {
    return this.data.updated;
  }

  get channel(): NewsChannel | undefined {
    return this.data.channel && new NewsChannel(this.data.channel);
  }
  get channelId(): string | undefined {
    return this.data.channelID ?? this.data.channel?.id;
  }
  get channelLink(): string | undefined {
    return this.channel?.link;
  }
  get channelTitle(): string | undefined {
    return this.channel?.title;
  }

  /** Plain text. */
  get title(): string | undefined {
    return this.texts.feedTitle || this.texts.title;
  }
  /** Plain text. */
  get kicker(): string | undefined {
    return this.texts.kicker;
  }
  /** Cleaned markup. */
  get teaser(): string {
    return getFeedText(this.texts, this.contentType).markup;
  }
  /** Whether the post says more than its teaser; the text of a short record is still to come. */
  get shouldRenderReadMore(): boolean {
    return this.data.short || getFeedText(this.texts, this.contentType).isPart;
  }

  get image(): MediaImage | undefined {
    return this.texts.feedImage ?? this.texts.image ?? undefined;
  }
  get imageCaption(): string | undefined {
    return this.texts.imageCaption;
  }
  get video(): VideoRecord | undefined {
    return this.texts.video ?? undefined;
  }
  /** The pictures, videos and files of an update. */
  get mediaBox(): MediaBoxItem[] {
    return this.contentType === 'updates' ? getUpdateParts(this.texts).media : [];
  }
  /** Whether a feed that leaves it to its posts shows this one's picture large at that place. */
  shouldUseBigFeedMedia(index: number): boolean {
    // Beside a small picture, a phone leaves too little room for text.
    return vel.compact || index === 0 || this.isHighlighted;
  }

  get author(): User | undefined {
    return this.data.author;
  }
  /** Plain text. */
  get authorName(): string {
    return getDisplayAuthor(this.data);
  }
  get authorLink(): string | undefined {
    const { author, source } = this.data;
    if (!author) return source?.url;
    const hasProfile = !vel.isPublic && !appEnvironment.getWhitelabelOption('disableProfile');
    return hasProfile ? `/profile/${encodeURIComponent(author.id)}` : undefined;
  }
  get source(): PostSource | undefined {
    return this.data.source;
  }
  get isDemoContent(): boolean {
    return this.source?.type === 'demo';
  }

  get isHighlighted(): boolean {
    return Boolean(this.data.highlightingAllowed && this.data.highlighted);
  }
  /** Whether readers are asked to say that they have taken note. */
  get canAcknowledge(): boolean {
    const isWanted = this.data.acknowledgingAllowed && this.data.acknowledgingEnabled;
    return Boolean(isWanted) && !vel.isPublic;
  }
  get isAcknowledged(): boolean {
    return this.data.acknowledgements?.isAcknowledged === true;
  }
  get hasBadges(): boolean {
    return this.isHighlighted || this.canAcknowledge;
  }

  get likesActive(): boolean {
    return Boolean(this.data.likingAllowed && this.data.likingEnabled);
  }
  get likeCount(): number {
    return this.data.likes?.total ?? 0;
  }
  get likedByMe(): boolean {
    return this.data.likes?.isLiked === true;
  }
  /** A draft has no comments, also one that is to appear on its own. */
  get commentsActive(): boolean {
    const isDraft = !this.published || dateIsPast(new Date(), this.published, TOLERANCE_MS);
    return Boolean(!isDraft && this.data.commentingAllowed && this.data.commentingEnabled);
  }
  /** Whether the reader may write a comment; lists don't always know. */
  get mayComment(): boolean {
    return authMgr.hasRight('CREATE', this.data.comments?.rights ?? []);
  }
  get commentCount(): number {
    return this.data.comments?.total ?? 0;
  }
  get isBookmarked(): boolean {
    return linkStore.hasAction(this.data, 'bookmark');
  }
  get canBeBookmarked(): boolean {
    return linkStore.hasAction(this.data, 'create_bookmark');
  }

  get shareActive(): boolean {
    return Boolean(this.data.sharingAllowed && this.data.sharingEnabled);
  }
  get shareUrl(): string | undefined {
    const chosen = this.data.sharingURLs?.default;
    return chosen ? prependDomain(chosen) : getShareURL(this.data);
  }
  /** Whether what is shared is the post, not a page elsewhere that was given in its place. */
  get shareUrlPointsToSelf(): boolean {
    const [before, ...rest] = (this.shareUrl ?? '').split(this.id);
    return rest.length > 0 && /\/(?:post|article|update|picture|collection)\/$/.test(before);
  }
  get shareSubject(): string {
    const { title = '' } = this.texts;
    return this.contentType === 'updates'
      ? `${i18n.get('post.title.update.prefix')} ${this.authorName}`
      : title;
  }
  /** What the post says, cut to so many characters. */
  shareContent({ length }: { length: number }): string {
    return limitText(getShareText(this.texts, this.contentType), length);
  }
  get shareInfoNative(): NativeShareInfo | undefined {
    const url = this.shareUrl;
    if (!url || !this.shareActive) return undefined;
    if (!this.shareUrlPointsToSelf) return { url };
    return { url, subject: this.shareSubject, text: this.shareContent({ length: 200 }) };
  }
}
