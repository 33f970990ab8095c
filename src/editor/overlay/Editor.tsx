/*
 * Shows the frame in which a post or page is written, fetches the stored version and hands it to
 * an `EditSession`. `show` prepares texts and title and displays the frame with a loader; `load`
 * then asks the server, and `begin` builds the form into the element that `render` keeps. What is
 * open lives in `edited` and `session`: the session exists from a successful load until `dispose`,
 * and questions about changes or a running save go to it. At the end of the module, the single
 * instance is created, registered and opened again for work that was kept over a restart.
 */
import type { ApiError } from '../../core/errors/ApiError';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { isClientLeft, keepOverRestart } from '../../core/session/keepOverRestart';
import { loadEditorTexts } from '../../core/texts/editorTexts';
import { i18n } from '../../core/texts/i18n';
import { addFullEditorLink } from '../../toolkit/admin/addFullEditorLink';
import { openEditor } from '../../toolkit/admin/openAdminLink';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { LoaderWrapper } from '../../toolkit/loader/Loader';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import type { Form } from '../form/Form';
import { createEditorHeader } from './createEditorHeader';
import { EditedContent, type EditorShowOptions } from './EditedContent';
import { EditSession } from './EditSession';
import { lockEditor, showWaiting } from './lockEditor';
import type { UnsavedWork } from './UnsavedWork';
import './editor.css';

/** The editor of posts and pages: a dialog over the page that it was opened from, on phones a page of its own. */
class Editor extends ComponentPage {
  protected override readonly transition = 'slide-bottom';
  /**
   * An empty content takes the place of nothing, so `dispose` and `getUnsavedWork` need no check.
   */
  private edited = new EditedContent({});
  private session?: EditSession;
  private hasFailed = false;
  /** Holds the form, which is built by hand. */
  private body: HTMLElement | null = null;
  /**
   * Covers the wait for texts in `show`, when `isShown` can't tell yet that the editor is coming.
   */
  private isOpening = false;

  /** The form, for other modules. */
  get editor(): Form | undefined {
    return this.session?.form;
  }

  override async show(options?: EditorShowOptions | null): Promise<void> {
    if (this.isOpening || this.isShown()) return;
    const content = new EditedContent(options ?? {});
    if (!content.isKnown) {
      setTimeout(() => navigationMgr.goTo(vel.getHomeLink()), 10);
      return;
    }
    this.isOpening = true;
    // The field for texts needs it later. It is by far the largest file, and only posts of pictures do without.
    if (content._postType !== 'pictures') import('../richText/engine/loadEngine').catch(() => {});
    // An earlier dialog may still be fading away.
    this.dispose();
    try {
      await loadEditorTexts();
      // Has to follow `dispose`, which puts an empty content here. The title and the button's text
      // depend on it.
      this.edited = content;
      this.title = getTitle(content);
      navigationMgr.removeURLParameter('search');
      await super.show();
    } catch (error) {
      defaultOnError(error as Error);
      return;
    } finally {
      this.isOpening = false;
    }
    this.completeDialog(options?.fullEditorLink);
    await this.load();
  }

  /** What a restart of the client would take away. */
  getUnsavedWork(): UnsavedWork | undefined {
    // Until the form is built, restored work exists only in the options. Handing it back from
    // there keeps it if the client starts again while loading.
    return this.session ? this.session.getUnsavedWork() : this.edited.unsaved;
  }

  override hasChanged(): boolean {
    return Boolean(this.session?.hasChanged());
  }

  /** A running save ends first: later, nobody would hear that it has failed. */
  isBusy(): boolean {
    return Boolean(this.session?.saving.isBusy);
  }

  /**
   * `Saving` stays busy after a success, too, so closing by hand does nothing between the save and
   * `onDone`.
   */
  override _onClose(event?: Event | null, options?: HideOptions): void {
    if (!this.isBusy()) super._onClose(event, options);
  }

  /**
   * Replacing `edited` is what tells a `load` that is still waiting that its answer is no longer
   * wanted.
   */
  override dispose(): void {
    this.edited.abort();
    this.edited = new EditedContent({});
    this.session?.dispose();
    this.session = undefined;
    super.dispose();
  }

  /**
   * The empty body is there beside the loader from the start, because `begin` needs the element.
   * After a failure it is gone until `load` renders again.
   */
  override render() {
    if (this.hasFailed) return <ErrorBlankSlate onReloadClick={() => void this.load()} />;
    return (
      <>
        {!this.session && <LoaderWrapper />}
        <div
          className="editor-body"
          ref={(element) => {
            this.body = element;
          }}
        />
      </>
    );
  }

  protected override getIsOverlay() {
    return vel.mobile;
  }

  protected override getHeader() {
    return createEditorHeader({
      title: this.title,
      action: this.getActionText(),
      close: (event) => this._onClose(event),
      save: () => void this.save(),
    });
  }

  protected override getDialog() {
    return {
      type: 'confirm',
      cssClass: 'wide editor-dialog sticky-container',
      outlivesRestart: true,
      cancelButtonText: i18n.get('editor.action.cancel'),
      okButtonText: this.getActionText(),
      autoHide: false,
    } as const;
  }

  /**
   * Holding a `dialog` isn't enough, as it may be closed already: it must still be listed in
   * `vel._dialogs`.
   */
  private isShown(): boolean {
    const { dialog } = this;
    const isInDialog = dialog !== undefined && Object.values(vel._dialogs).includes(dialog);
    return isInDialog || Boolean(navigationMgr.isPageShown(this.id));
  }

  private completeDialog(fullEditorLink?: string): void {
    if (!this.dialog) return;
    this.dialog.options.positive = () => this.save();
    if (fullEditorLink) addFullEditorLink(this.dialog, fullEditorLink);
  }

  /**
   * A post without an ID gets `editor.action.publish`; a stored post and any page get
   * `editor.action.save`.
   */
  private getActionText(): string {
    return i18n.get(`editor.action.${this.edited.isNew ? 'publish' : 'save'}`);
  }

  private getSaveButton(): HTMLElement | null {
    return (
      (this.dialog?.widget ?? this.header)?.querySelector<HTMLElement>('.ok-button, .editor-save') ?? null
    );
  }

  private async load(): Promise<void> {
    const content = this.edited;
    this.hasFailed = false;
    // Brings the body back after a failure; without it, a second try would have nowhere to put the
    // form.
    this.renderTree();
    this.getSaveButton()?.setAttribute('disabled', '');
    // True once `dispose` or another `show` has replaced the content, or the widget is gone. Late
    // answers and failures are then dropped.
    const isLeft = () => this.edited !== content || !this.widget;
    try {
      await content.load();
      if (isLeft() || !this.body) return;
      this.begin(content, this.body);
    } catch (error) {
      if (isLeft()) return;
      // Refusals from the server are plain objects with a message for people. A real `Error` comes
      // from the code, so it is logged and shown as a general failure.
      const isFault = error instanceof Error;
      if (isFault) console.error('The form could not be built', error);
      defaultOnError(isFault ? {} : (error as ApiError));
      this.hasFailed = true;
      this.renderTree();
    }
  }

  private begin(content: EditedContent, parent: HTMLElement): void {
    const session = new EditSession(content, {
      parent,
      lock: (button, message) =>
        lockEditor({ content: this.renderContainer, dialog: this.dialog, button, message }),
      onResize: () => this.dialog?.recalcPos(),
      onBlockStateChange: (isBlocked) => showWaiting(this.getSaveButton(), isBlocked),
      // Leaves the success visible for a moment, and closes only if no other session has begun by
      // then.
      onDone: () => setTimeout(() => this.session === session && this.close(), vel.mobile ? 1000 : 350),
    });
    // Comes before `session` is set: if restoring throws, `getUnsavedWork` still finds the work in
    // `edited`.
    if (content.unsaved) session.restore(content.unsaved);
    this.session = session;
    // The callback reports changes only, so the state at the start is read here.
    showWaiting(this.getSaveButton(), session.form.isBlocked());
    this.renderTree();
  }

  private save(): Promise<void> | undefined {
    return this.session?.saving.save(this.getSaveButton());
  }

  /** Nothing is lost by it any more. */
  private close(): void {
    if (this.dialog) this.dialog.hide();
    else navigationMgr.hideOverlay(this);
  }
}

/** What the editor is opened for; small screens have room for a few words. */
function getTitle({ isNew, _contentType, _postType }: EditedContent): string {
  // A new post of type `pictures` on a compact screen gives
  // `editor.title.new.post.pictures.short`; a page gives `editor.title.edit.page`, whatever its
  // type.
  const type = _contentType === 'post' && _postType ? `.${_postType}` : '';
  const key = `editor.title.${isNew ? 'new' : 'edit'}.${_contentType}${type}`;
  return i18n.get(vel.compact ? `${key}.short` : key);
}

export const editor = new Editor('editor');

/** Whoever leaves after the browser's question gives the work up, but a restart of the client takes nothing away. */
const restore = keepOverRestart('unsavedWork', () => {
  const work = isClientLeft() ? undefined : editor.getUnsavedWork();
  return work ? [work] : [];
});
for (const unsaved of restore()) {
  // `edited` says what to load; `unsaved` waits in the options until `begin` puts it over the
  // stored version.
  const options: EditorShowOptions = { ...unsaved.edited, unsaved };
  openEditor(options);
}

zarn.setModule('corvane.ui.editor', editor);
