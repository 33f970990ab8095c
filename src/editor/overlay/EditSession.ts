import { featureFlags } from '../../core/environment/featureFlags';
import type { Installation } from '../../core/records/installation';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { copy } from '../../core/util/common';
import type { EditorContents } from '../form/EditorContents';
import { EditorContentType } from '../form/EditorContentType';
import { Form } from '../form/Form';
import { Toolbar } from '../toolbar/Toolbar';
import { showSaved } from './announceSave';
import { createPostSettings } from './createPostSettings';
import type { EditedContent } from './EditedContent';
import { OutdatedWarning } from './OutdatedWarning';
import { Saving, type SavingFrame } from './Saving';
import type { UnsavedWork } from './UnsavedWork';

/** The dialog or page around it. */
interface SessionFrame extends SavingFrame {
  /** Receives the form and all that follows it. */
  parent: HTMLElement;
  onResize: () => void;
  onBlockStateChange: (isBlocked: boolean) => void;
}

/** The work on one post or page, from the moment it is shown until it is saved or given up. */
export class EditSession {
  readonly form: Form;
  /** Only who manages a channel decides on the settings of its posts. */
  readonly toolbar?: Toolbar;
  readonly saving: Saving;
  readonly warning?: OutdatedWarning;
  changedConfig: NonNullable<Installation['config']> = {};
  isDisposed = false;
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
      contents: record?.contents as EditorContents | null | undefined,
      contentPageLink: _installationData?.links?.preview?.href ?? '',
      installationConfig: _installationData?.config,
      onAdditionalDataChanged: (config) => Object.assign(this.changedConfig, config),
    });
    if (isPost && this.hasChannelRight('CONTENT')) this.toolbar = new Toolbar();
    this.saving = new Saving(this, frame);
    if (isPost) this.addPostSettings();
    if (featureFlags.has('outdated_content_warning') && !content.isNew) {
      this.warning = new OutdatedWarning(content, () => this.refresh());
      this.resumeKey = zarn
        .find('corvane.appResumeMgr')
        ?.subscribe('client-editor', () => void this.resume());
    }
  }

  /** Whether closing would lose something; an upload that is still on its way counts. */
  hasChanged(): boolean {
    const { form, toolbar, saving } = this;
    return !saving.isDone && (form.isBlocked() || form.hasChanged() || Boolean(toolbar?.hasChanged()));
  }

  /** What a restart of the client would take away. */
  getUnsavedWork(): UnsavedWork | undefined {
    if (!this.hasChanged()) return undefined;
    const { content, form, toolbar, changedConfig, saving } = this;
    return {
      edited: content.address,
      updated: content.record?.updated,
      contents: form.getUpdatedContents(),
      config: changedConfig,
      choices: toolbar?.getChoices(),
      sent: saving.unanswered.sending ?? saving.unanswered.sent,
    };
  }

  /** Goes on with what was written before a restart. */
  restore({ updated, contents, config, choices, sent }: UnsavedWork): void {
    const { record, _installationData } = this.content;
    // What others have saved since then counts as newer.
    if (record) record.updated = updated;
    this.changedConfig = config;
    this.form.restoreChanges(contents);
    this.form.refreshConfig(_installationData?.config, config);
    if (choices) this.toolbar?.choose(choices);
    this.saving.unanswered.sent = sent;
  }

  dispose(): void {
    this.isDisposed = true;
    zarn.find('corvane.appResumeMgr')?.unsubscribe(this.resumeKey);
    this.form.dispose();
    this.toolbar?.dispose();
  }

  /** Tells people who come back to the client if somebody else has saved meanwhile. */
  private async resume(): Promise<void> {
    const { saving, warning } = this;
    try {
      await saving.findUnanswered();
      await warning?.checkOnResume(() => !saving.isBusy && !this.isDisposed);
    } catch (error) {
      saving.showFailure(error as Error);
    }
  }

  /** Shows what somebody else has saved, in place of what was written here. */
  private async refresh(): Promise<void> {
    const { content, form, saving } = this;
    const { record } = await saving.lockWhile(() => content.loadLatest());
    if (this.isDisposed || !record) return;
    // The rest of the client changes the records that it shares.
    content.take(copy(record));
    this.changedConfig = {};
    form.refreshContents((record.contents ?? {}) as EditorContents);
    form.refreshConfig(content._installationData?.config);
    this.updateToolbar();
    showSaved(record);
  }

  private addPostSettings(): void {
    const { saving, toolbar } = this;
    const { parent, onResize } = this.frame;
    const isPublished = Boolean(this.content._postData?.published);
    createPostSettings(parent, {
      toolbar,
      isPublished,
      mayOnlyDelete: isPublished && this.hasChannelRight('CONTRIBUTE'),
      unpublish: (button) => void saving.save(button, 'unpublish'),
      remove: (button) => void saving.remove(button),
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
