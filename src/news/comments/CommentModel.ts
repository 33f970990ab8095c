import { linkStore } from '../../core/links/LinkStore';
import type { Comment } from '../../core/records/comment';
import type { MediaImage } from '../../core/records/media';
import type { User } from '../../core/records/user';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { formatDate } from '../../toolkit/dates/formatDate';
import { getDisplayAuthor } from '../post/getDisplayAuthor';
import { getCommentMarkup } from './commentText';

/** A comment as it is shown: who wrote it, what it says, and what the server lets the reader do with it. */
export class CommentModel {
  constructor(readonly raw: Comment) {}

  get id(): string {
    return this.raw.id;
  }
  /** The post below which it stands, also when it answers another comment. */
  get postId(): string | undefined {
    return this.raw.rootID;
  }
  get author(): User | undefined {
    return this.raw.author;
  }
  get authorId(): string | undefined {
    return this.raw.author?.id ?? this.raw.authorID;
  }
  get authorName(): string {
    return getDisplayAuthor(this.raw);
  }
  get isOwnComment(): boolean {
    return this.authorId !== undefined && this.authorId === authMgr.getUserId();
  }
  get hasSubComments(): boolean {
    return Boolean(this.raw.comments?.total);
  }
  get isSubComment(): boolean {
    return this.raw.parentType === 'comment';
  }
  /** Cleaned markup. */
  get content(): string {
    return getCommentMarkup(this.raw.text);
  }
  get image(): MediaImage | undefined {
    return this.raw.image ?? undefined;
  }
  get creationDate(): string {
    return formatDate(this.raw.created, { relative: true, shortMonth: vel.mobile });
  }

  get allowsLikes(): boolean {
    return Boolean(this.raw.likes);
  }
  get isLiked(): boolean {
    return this.raw.likes?.isLiked === true;
  }
  get likeCount(): number {
    return this.raw.likes?.total ?? 0;
  }
  get likesLink(): string {
    return `/content/news/article/${this.postId}/comments/${encodeURIComponent(this.id)}/likes`;
  }

  get replyRights(): string[] | undefined {
    return this.raw.comments?.rights;
  }
  /** Whether the reader may answer. Answers are not answered again. */
  get allowsReplies(): boolean {
    return !this.isSubComment && authMgr.hasRight('CREATE', this.replyRights ?? []);
  }
  get allowsTranslation(): boolean {
    return linkStore.hasAction(this.raw, 'translate');
  }
  get allowsRetranslation(): boolean {
    return linkStore.hasAction(this.raw, 'retranslate');
  }
  get allowsEditing(): boolean {
    return this.isOwnComment && authMgr.hasRight('MODIFY', this.raw.rights ?? []);
  }
  get allowsPublishing(): boolean {
    return linkStore.hasAction(this.raw, 'publish');
  }
  get allowsUnpublishing(): boolean {
    return linkStore.hasAction(this.raw, 'unpublish');
  }
  /** Hidden comments are seen only by those who may show them again. */
  get isPublished(): boolean {
    const { published } = this.raw;
    if (published !== undefined) return Boolean(published);
    return !this.allowsPublishing || this.allowsUnpublishing;
  }
  get allowsDeletion(): boolean {
    return linkStore.hasAction(this.raw, 'delete');
  }
}
