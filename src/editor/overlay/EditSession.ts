import { deleteArticle } from '../../core/api/posts';
import { FeatureFlag } from '../../core/environment/FeatureFlag';
import { featureFlags } from '../../core/environment/featureFlags';
import type { Installation } from '../../core/records/installation';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { Growl } from '../../toolkit/toast/Growl';
import { defaultOnError } from '../../toolkit/ui/failures';
import { ask } from '../ask';
import type { EditorContents } from '../form/EditorContents';
import { EditorContentType } from '../form/EditorContentType';
import { Form } from '../form/Form';
import { Toolbar } from '../toolbar/Toolbar';
import { announceDeletion, announceSave } from './announceSave';
import { createPostSettings } from './createPostSettings';
import type { EditedContent } from './EditedContent';
import { OutdatedWarning } from './OutdatedWarning';
import { getUsualAction, type SaveAction, sendSave } from './sendSave';

/** The dialog or page around it. */
interface SessionFrame {
  /** Receives the form and all that follows it. */
  parent: HTMLElement;
  /** Keeps people from changing anything while a pressed button shows what goes on; returns how to end that. */
  lock: (button: HTMLElement | null) => () => void;
  onResize: () => void;
  onBlockStateChange: (isBlocked: boolean) => void;
  /** Everything is saved, or there is nothing left to save. */
  onDone: () => void;
}

/** The work on one post or page, from the moment it is shown until it is saved or given up. */
export class EditSession {
  readonly form: Form;
  /** Only who manages a channel decides on the settings of its posts. */
  readonly toolbar?: Toolbar;
  changedConfig: NonNullable<Installation['config']> = {};
  /** From the press of a button until the work can go on or the editor closes. */
  isBusy = false;
  private isDone = false;
  private isDisposed = false;
  private readonly warning?: OutdatedWarning;
  private readonly resumeKey?: string;

  constructor(
    readonly content: EditedContent,
    private readonly frame: SessionFrame,
  ) {
    const { record, _postType = 'articles', _installationData } = content;
    const isPost = content._contentType === 'post';
    this.form = new Form({
      parent: frame.parent,
      onUpdate: frame.onResize,
      onBlockStateChange: frame.onBlockStateChange,
      contentType: isPost
        ? (`${_postType.slice(0, -1)}_post` as EditorContentType)
        : EditorContentType.StaticPage,
      contents: record?.contents as EditorContents | undefined,
      contentPageLink: _installationData?.links?.preview?.href ?? '',
      installationConfig: _installationData?.config ?? {},
      onAdditionalDataChanged: (config) => Object.assign(this.changedConfig, config),
    });
    if (isPost && this.hasChannelRight('CONTENT')) this.toolbar = new Toolbar();
    if (isPost) this.addPostSettings();
    if (featureFlags.has(FeatureFlag.OUTDATED_CONTENT_WARNING) && !content.isNew) {
      const warning = new OutdatedWarning(content, () => this.refresh());
      this.warning = warning;
      const isWriting = () => !this.isBusy && !this.isDisposed;
      const resume = () => void warning.checkOnResume(isWriting).catch(defaultOnError);
      this.resumeKey = zarn.find('corvane.appResumeMgr')?.subscribe('client-editor', resume);
    }
  }

  /** Whether closing would lose something; an upload that is still on its way counts. */
  hasChanged(): boolean {
    const { form, toolbar, isDone } = this;
    return !isDone && (form.isBlocked() || form.hasChanged() || Boolean(toolbar?.hasChanged()));
  }

  /** Saves everything, once it is complete and nobody objects; then the editor closes. */
  async save(button: HTMLElement | null, action = getUsualAction(this.content)): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    const isReady = await this.isReadyToSave(action, button).catch(defaultOnError);
    if (isReady && !this.isDisposed) {
      await this.finish(button, sendSave(this, action), (saved) => announceSave(action, saved));
    }
    this.isBusy = this.isDone;
  }

  async remove(button: HTMLElement): Promise<void> {
    const { _postID = '' } = this.content;
    if (this.isBusy) return;
    this.isBusy = true;
    await this.finish(button, deleteArticle(_postID), () => announceDeletion(_postID));
    this.isBusy = this.isDone;
  }

  dispose(): void {
    this.isDisposed = true;
    zarn.find('corvane.appResumeMgr')?.unsubscribe(this.resumeKey);
    this.form.dispose();
    this.toolbar?.dispose();
  }

  /** Waits for the server. After a failure everything is as it was, for another try. */
  private async finish<Answer>(
    button: HTMLElement | null,
    call: PromiseLike<Answer>,
    announce: (answer: Answer) => void,
  ): Promise<void> {
    const unlock = this.frame.lock(button);
    const result = await call.then((answer) => ({ answer }), defaultOnError);
    if (!result) {
      unlock();
      return;
    }
    this.isDone = true;
    this.frame.onDone();
    announce(result.answer);
  }

  private async isReadyToSave(action: SaveAction, button: HTMLElement | null): Promise<boolean> {
    const { warning, frame } = this;
    if (warning && !(await warning.allowsSave(() => frame.lock(button)))) return false;
    const isComplete = this.form.checkRequiredFields() && (this.toolbar?.checkRequiredInputs() ?? true);
    if (!isComplete) return false;
    if (this.form.isBlocked()) {
      new Growl(i18n.get('editor.pending-operation'));
      return false;
    }
    const channels = action === 'publish' && this.toolbar?.getPushSettings();
    if (!channels) return true;
    return ask({
      cssClass: vel.minimalUI ? 'bottom-dialog' : undefined,
      headline: i18n.get('editor.notification.title'),
      content: i18n.get(`editor.notification.confirm.${channels.includes(',') ? 'both' : channels}`),
      cancelButtonText: i18n.get('editor.notification.cancel'),
      okButtonText: i18n.get('editor.notification.confirm.send'),
    });
  }

  /** Shows what somebody else has saved, in place of what was written here. */
  private async refresh(): Promise<void> {
    const unlock = this.frame.lock(null);
    const { record } = await this.content.loadLatest().finally(unlock);
    if (this.isDisposed) return;
    this.content.take(record);
    const contents = (record?.contents ?? {}) as EditorContents;
    this.changedConfig = {};
    this.form.refreshContents(contents);
    this.updateToolbar();
  }

  private addPostSettings(): void {
    const { parent, onResize } = this.frame;
    const isPublished = Boolean(this.content._postData?.published);
    createPostSettings(parent, {
      toolbar: this.toolbar,
      isPublished,
      mayOnlyDelete: isPublished && this.hasChannelRight('CONTRIBUTE'),
      unpublish: (button) => void this.save(button, 'unpublish'),
      remove: (button) => void this.remove(button),
      onResize,
    });
    this.updateToolbar();
  }

  /** Shows the settings of the post as it is stored, or those of a new one. */
  private updateToolbar(): void {
    const { _postData, _channelData: channel } = this.content;
    this.toolbar?.update({ ..._postData, channel });
  }

  private hasChannelRight(right: string): boolean {
    return authMgr.hasRight(right, this.content._channelData?.rights ?? []);
  }
}
