import { getInstallation } from '../../core/api/installations';
import { getMenuItem } from '../../core/api/menu';
import { abortCall, type PendingCall } from '../../core/api/PendingCall';
import { getArticle } from '../../core/api/posts';
import { cacheMgr } from '../../core/cache/cacheMgr';
import type { Installation } from '../../core/records/installation';
import type { Channel, Post } from '../../core/records/post';
import { waitForAnswer } from '../../core/requests/lostAnswer';
import type { AdminLinkRecord } from '../../toolkit/admin/AdminLinkRecord';
import type { UnsavedWork } from './UnsavedWork';

/** What opens the editor, and for what. */
export type EditorShowOptions = Pick<
  AdminLinkRecord,
  | 'contentType'
  | 'postID'
  | 'postType'
  | 'channelID'
  | 'channelData'
  | 'menuItemID'
  | 'menuItemData'
  | 'installationID'
  | 'fullEditorLink'
> & {
  /** What had been written before the client started again. */
  unsaved?: UnsavedWork;
};

/** The post or page that is edited, as the server has it. `isOutdatedContent` knows its data by these names. */
export class EditedContent {
  readonly _contentType: 'post' | 'page';
  _postID?: string;
  _postData?: Post;
  _postType?: string;
  readonly _channelID?: string;
  _channelData?: Channel;
  _installationID?: string;
  _installationData?: Installation;
  private readonly menuItemID?: string;
  private pending?: PendingCall<unknown>;

  constructor(private readonly options: EditorShowOptions) {
    this._contentType = options.contentType === 'page' ? 'page' : 'post';
    this._postID = options.postID;
    this._channelID = options.channelID;
    // The type of a post is in the title, which doesn't wait for the server.
    const channel = options.channelData ?? cacheMgr.getPost(options.postID)?.channel;
    this._postType = options.postType ?? channel?.contentType;
    this.menuItemID = options.menuItemID;
    this._installationID = options.installationID ?? options.menuItemData?.installationID;
  }

  /** Whether the options say what to edit or where to write. */
  get isKnown(): boolean {
    return Boolean(this._postID || this._channelID || this._installationID || this.menuItemID);
  }

  /** Opens it again after a restart of the client. */
  get address(): UnsavedWork['edited'] {
    const { _contentType: contentType, _postID: postID, _postType: postType, _channelID: channelID } = this;
    const { _installationID: installationID, options } = this;
    return {
      contentType,
      postID,
      postType,
      channelID,
      installationID,
      fullEditorLink: options.fullEditorLink,
    };
  }

  get unsaved(): UnsavedWork | undefined {
    return this.options.unsaved;
  }

  /** Whether something new is written. */
  get isNew(): boolean {
    return this._contentType === 'post' && !this._postID;
  }

  /** The stored post or page; nothing for a new post. */
  get record(): Post | Installation | undefined {
    return this._contentType === 'post' ? this._postData : this._installationData;
  }

  /**
   * Asks the server. What lists and menus know already is never edited: it may be old, abridged or translated by a
   * machine, and a save would put that in the place of the real text.
   */
  async load(): Promise<void> {
    if (this._contentType === 'page') {
      const installation = this._installationID
        ? await this.wait(getInstallation(this._installationID))
        : (await this.wait(getMenuItem(this.menuItemID ?? ''))).installation;
      this.take(installation);
    } else if (this._postID) this.take(await this.wait(getArticle(this._postID)));
    else {
      this._channelData = (await this.wait(getInstallation(this._channelID ?? ''))) as Channel;
      this._postType = this._channelData.contentType;
    }
  }

  /** What the server has by now. */
  async loadLatest(): Promise<EditedContent> {
    const latest = new EditedContent({
      contentType: this._contentType,
      postID: this._postID,
      installationID: this._installationID,
    });
    await waitForAnswer(Object.assign(latest.load(), { abort: () => latest.abort() }));
    return latest;
  }

  /** Goes on with a newer record. */
  take(record?: Post | Installation): void {
    // What has no words of its own is shown as a general failure.
    if (!record?.id) throw {};
    if (this._contentType === 'page') {
      this._installationData = record as Installation;
      this._installationID = record.id;
      return;
    }
    this._postID = record.id;
    this._postData = record as Post;
    this._channelData = this._postData.channel;
    this._postType = this._channelData?.contentType;
  }

  abort(): void {
    this.pending = abortCall(this.pending);
  }

  private async wait<Answer>(call: PendingCall<Answer>): Promise<Answer> {
    this.pending = call;
    return call;
  }
}
