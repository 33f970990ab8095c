import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { HideOptions } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { loadEditorTexts } from '../../core/texts/editorTexts';
import { i18n } from '../../core/texts/i18n';
import { addFullEditorLink } from '../../toolkit/admin/addFullEditorLink';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { LoaderWrapper } from '../../toolkit/loader/Loader';
import { ComponentPage } from '../../toolkit/pages/ComponentPage';
import { defaultOnError } from '../../toolkit/ui/failures';
import type { Form } from '../form/Form';
import { createEditorHeader } from './createEditorHeader';
import { EditedContent, type EditorShowOptions } from './EditedContent';
import { EditSession } from './EditSession';
import { lockEditor, showWaiting } from './lockEditor';
import { getUsualAction } from './sendSave';
import './editor.css';

/** The editor of posts and pages: a dialog over the page that it was opened from, on phones a page of its own. */
class Editor extends ComponentPage {
  protected override readonly transition = 'slide-bottom';
  private edited = new EditedContent({});
  private session?: EditSession;
  private hasFailed = false;
  /** Holds the form, which is built by hand. */
  private body: HTMLElement | null = null;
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
    // An earlier dialog may still be fading away.
    this.dispose();
    try {
      await loadEditorTexts();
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
    window.addEventListener('beforeunload', this.askBeforeReload);
    await this.load();
  }

  override hasChanged(): boolean {
    return Boolean(this.session?.hasChanged());
  }

  override _onClose(event?: Event | null, options?: HideOptions): void {
    // A running save ends first: later, nobody would hear that it has failed.
    if (!this.session?.isBusy) super._onClose(event, options);
  }

  override dispose(): void {
    window.removeEventListener('beforeunload', this.askBeforeReload);
    this.edited.abort();
    this.session?.dispose();
    this.session = undefined;
    super.dispose();
  }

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
      cancelButtonText: i18n.get('editor.action.cancel'),
      okButtonText: this.getActionText(),
      autoHide: false,
    } as const;
  }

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
    this.renderTree();
    this.getSaveButton()?.setAttribute('disabled', '');
    try {
      await content.load();
    } catch (error) {
      if (this.edited !== content || !this.widget) return;
      defaultOnError(error as Error);
      this.hasFailed = true;
      this.renderTree();
      return;
    }
    if (this.edited === content && this.body) this.begin(content, this.body);
  }

  private begin(content: EditedContent, parent: HTMLElement): void {
    const message = getUsualAction(content) === 'publish' ? 'publish.loading' : 'save.loading';
    const session = new EditSession(content, {
      parent,
      lock: (button) => lockEditor({ content: this.renderContainer, dialog: this.dialog, button, message }),
      onResize: () => this.dialog?.recalcPos(),
      onBlockStateChange: (isBlocked) => showWaiting(this.getSaveButton(), isBlocked),
      onDone: () => setTimeout(() => this.session === session && this.close(), vel.mobile ? 1000 : 350),
    });
    this.session = session;
    this.getSaveButton()?.toggleAttribute('disabled', session.form.isBlocked());
    this.renderTree();
  }

  private save(): Promise<void> | undefined {
    return this.session?.save(this.getSaveButton());
  }

  /** Nothing is lost by it any more. */
  private close(): void {
    if (this.dialog) this.dialog.hide();
    else navigationMgr.hideOverlay(this);
  }

  private readonly askBeforeReload = (event: Event): void => {
    if (this.hasChanged()) event.preventDefault();
  };
}

/** What the editor is opened for; small screens have room for a few words. */
function getTitle({ isNew, _contentType, _postType }: EditedContent): string {
  const type = _contentType === 'post' && _postType ? `.${_postType}` : '';
  const key = `editor.title.${isNew ? 'new' : 'edit'}.${_contentType}${type}`;
  return i18n.get(vel.compact ? `${key}.short` : key);
}

export const editor = new Editor('editor');

zarn.setModule('corvane.ui.editor', editor);
