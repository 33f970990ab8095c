import { api } from '../../../core/api/api';
import type { Channel } from '../../../core/records/post';
import { zarn } from '../../../core/registry/zarn';
import { installationsApi } from '../../../core/requests/clients/InstallationsApi';
import { vel } from '../../../core/root/vel';
import { authMgr } from '../../../core/session/authMgr';
import { i18n } from '../../../core/texts/i18n';
import { getCreatePostButton } from '../../../toolkit/admin/getCreatePostButton';
import { getUserText } from '../../../toolkit/avatars/userNames';
import { ContentWidget } from '../ContentWidget';
import { writeStoredWidget } from '../storedWidget';
import type { WidgetValues } from '../WidgetConfig';
import { CreatePostField, FloatingCreatePostButton } from './CreatePostWidgetView';

/** How the widget shows on phones; these texts are stored. */
export const CreatePostWidgetType = { Field: 'field', Fab: 'fab' } as const;

interface CreatePostValues extends WidgetValues {
  /** The news page whose channels one can choose from, or the only channel. */
  newspageId?: string;
  channelId?: string;
  type?: string;
  /** What the field says. */
  text?: string;
}

/** Invites readers to write a post; those who may not write there see nothing. */
export class CreatePost extends ContentWidget<'newspage-id' | 'channel-id' | 'type' | 'text'> {
  static readonly registryName = 'corvane.content.widgets.CreatePost';
  protected readonly kind = 'create-post';
  /** Begins a post when it is clicked. */
  private control?: HTMLElement;

  static getCode({ newspageId, channelId, type, text, ...values }: CreatePostValues): string {
    const options = { 'newspage-id': newspageId, 'channel-id': channelId, type, text };
    return writeStoredWidget(CreatePost.registryName, values, options);
  }

  /** Whether a round button hovers over the page, in place of a field in it. */
  get isRenderedAsFAB(): boolean {
    const { isEditor, type } = this.config;
    return !isEditor && vel.mobile && type !== CreatePostWidgetType.Field;
  }

  override get ignoreTitle(): boolean {
    return this.isRenderedAsFAB || !(this.config.isEditor || this.control);
  }

  override get ignoreOnCard(): boolean {
    return this.ignoreTitle;
  }

  override afterRender(root: HTMLElement): void {
    if (!this.control || !this.isRenderedAsFAB) return;
    const page = root.closest<HTMLElement>('.page') ?? root;
    const scroller = this.widget?.closest('.scrolling') ?? window;
    this.draw(<FloatingCreatePostButton text={this.prompt} onClick={this.begin} {...{ page, scroller }} />);
  }

  protected override getValues(): CreatePostValues {
    const { 'newspage-id': newspageId, 'channel-id': channelId, type, text } = this.config;
    const clean = (id?: string) => id?.replace(api.regexUnsafeApiUrlParts, '');
    return { newspageId: clean(newspageId), channelId: clean(channelId), type, text };
  }

  protected async _initUI(): Promise<void> {
    const { isEditor } = this.config;
    if (!isEditor) this.control = await this.findControl().catch(() => undefined);
    if (!isEditor && (!this.control || this.isRenderedAsFAB)) return;
    this.draw(<CreatePostField text={this.prompt} onClick={isEditor ? undefined : this.begin} />);
  }

  private get prompt(): string {
    const user = authMgr.getUser();
    const name = user && getUserText(user, 'firstName');
    return this.config.text || i18n.get('widgets.create-post.default-text', name ? `${name}! ` : '');
  }

  private readonly begin = (): void => this.control?.click();

  /** Nothing for people who may not write there; fails where there is nothing to write to. */
  private async findControl(): Promise<HTMLElement | undefined> {
    const { newspageId, channelId } = this.getValues();
    const channels = channelId ? [(await installationsApi.getById(channelId)) as Channel] : undefined;
    return getCreatePostButton({ asOverlay: true, menuItemID: newspageId, channels });
  }
}

declare module '../../../core/registry/modules' {
  interface RegistryModules {
    'corvane.content.widgets.CreatePost': typeof CreatePost;
  }
}
zarn.setModule(CreatePost.registryName, CreatePost);
