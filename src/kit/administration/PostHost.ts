/*
 * Joins a form for the texts and a toolbar for the settings around one post, and is itself the
 * host that the toolbar is given. Saves from outside and those with settings from the toolbar meet
 * in save, which checks the input and gathers the contents. Everything sent to the server goes
 * through send, which allows one request at a time and then brings post, form and toolbar up to
 * date with the answer.
 */
import { createArticle, getArticle, updateArticle } from '../../core/api/posts';
import { domUtil } from '../../core/dom/domUtil';
import type { Post, PostInput } from '../../core/records/post';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import type { EditorContents } from '../../editor/form/EditorContents';
import type { EditorContentType } from '../../editor/form/EditorContentType';
import { Form } from '../../editor/form/Form';
import { findPostAction, toPostInput } from '../../editor/overlay/sendSave';
import type { EditedPost } from '../../editor/toolbar/publicationChoices';
import type { PublicationSettings } from '../../editor/toolbar/publicationSettings';
import { Toolbar } from '../../editor/toolbar/Toolbar';
import type { ToolbarHost } from '../../editor/toolbar/ToolbarHost';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { Growl } from '../../toolkit/toast/Growl';
import { defaultOnError } from '../../toolkit/ui/failures';
import { setBtnLoading } from '../../toolkit/ui/loadingButton';

/** Edits a post as the administration does: its texts beside all of its settings. */
export class PostHost implements ToolbarHost {
  readonly editor: Form;
  private readonly element: HTMLElement;
  private readonly toolbar = new Toolbar();
  private isSaving = false;

  constructor(
    parent: HTMLElement,
    private post: EditedPost,
    private readonly onSave: () => void,
  ) {
    this.element = domUtil.createEl('div', 'post-host', null, null, parent);
    // The type is the channel's content type without its last character, plus "_post": "articles"
    // would give "article_post".
    this.editor = new Form({
      parent: domUtil.createEl('div', 'post-host-form', null, null, this.element),
      contentType: `${post.channel?.contentType?.slice(0, -1)}_post` as EditorContentType,
      contents: post.contents as EditorContents,
    });
    // The toolbar looks once where it is; everything else in the kit is the client.
    const { component } = vel;
    // The value is global, so it is changed just while the widget is attached and put back right
    // after.
    vel.component = 'admin';
    this.element.append(this.toolbar.getWidget());
    vel.component = component;
    this.toolbar.update(post, this);
  }

  hasChanged(): boolean {
    return this.editor.hasChanged() || this.toolbar.hasChanged();
  }

  /** Saves everything and leaves it as it is whether readers see the post. */
  saveChanges(target: HTMLElement): void {
    // Without changed settings an empty object is passed on, so the contents are still saved.
    void this.save({ target }, this.toolbar.getUpdatedSettings(true) ?? {});
  }

  async save({ target }: { target?: HTMLElement }, settings: PublicationSettings): Promise<boolean> {
    // The toolbar's inputs aren't checked until the form's fields pass, so a failing form is dealt
    // with first.
    const isComplete = this.editor.checkRequiredFields() && this.toolbar.checkRequiredInputs();
    if (!isComplete) return false;
    if (this.editor.isBlocked()) {
      new Growl(i18n.get('editor.pending-operation'));
      return false;
    }
    const contents = this.editor.getUpdatedContents() as PostInput['contents'];
    return this.send({ contents, ...toPostInput(settings) }, target);
  }

  getSaveData(_event: null, settings: PublicationSettings): Partial<Post> {
    const { commentingEnabled, likingEnabled, acknowledgingEnabled, highlighted, sharingEnabled } = settings;
    const { sharingURL } = settings;
    const switches = { commentingEnabled, likingEnabled, acknowledgingEnabled, highlighted, sharingEnabled };
    // Switches that are undefined are dropped, while false is kept: liking false and highlighted
    // undefined leave just liking in the result.
    const chosen = Object.entries(switches).filter(([, isOn]) => isOn !== undefined);
    return {
      ...Object.fromEntries(chosen),
      ...(sharingURL !== undefined && { sharingURLs: { default: sharingURL } }),
      contents: this.editor.getContents() as Post['contents'],
    };
  }

  async getLatestData(): Promise<Post> {
    return getArticle(this.post.id ?? '');
  }

  _showPushOptions(): void {
    const items = [
      { id: 'push', text: i18n.get('editor.toolbar.notifications.push') },
      { id: 'email', text: i18n.get('editor.toolbar.notifications.email') },
    ];
    const headline = i18n.get('editor.notification.resend');
    // This sends the kind of notification alone, without contents, so unsaved texts stay out of
    // it. Nothing is sent when no kind comes back.
    new Dialog({ type: 'select', headline, items }, (_, kind) => {
      if (kind) void this.send({ notificationChannels: [kind] });
    });
  }

  /**
   * Form and toolbar are disposed of before the element that holds them is removed.
   */
  dispose(): void {
    this.editor.dispose();
    this.toolbar.dispose();
    this.element.remove();
  }

  private async send(input: PostInput, button?: HTMLElement): Promise<boolean> {
    // A second save during a running one is refused, not queued. For a new post it could otherwise
    // create the post twice.
    if (this.isSaving) return false;
    this.isSaving = true;
    const { id, channel } = this.post;
    setBtnLoading(button, true, button?.textContent ?? '', true);
    try {
      // A post without an id is created in its channel. The answer replaces the post below, so the
      // next save finds the id and updates instead.
      const saved = await (id ? updateArticle(id, input) : createArticle(channel?.id ?? '', input));
      this.post = saved;
      // The form takes over what the server stored.
      this.editor.applyChanges(saved.contents as EditorContents);
      // A date that was only chosen isn't stored yet.
      if (input.published === undefined) this.toolbar.updateData(saved);
      else this.toolbar.update(saved, this);
      // Runs after a successful save only; the owner can refresh its lists here.
      this.onSave();
      new Growl(i18n.get(`editor.action.success.${findPostAction(input)}`), { type: 'success' });
      return true;
    } catch (error) {
      // The failure is reported here and turned into false, so callers needn't catch anything;
      // post and form keep their state for another try.
      defaultOnError(error as Error);
      return false;
    } finally {
      // Runs after success and failure alike; otherwise one failed request would block all later
      // saves.
      this.isSaving = false;
      setBtnLoading(button, false);
    }
  }
}
