import { deleteArticle } from '../../core/api/posts';
import type { Installation } from '../../core/records/installation';
import type { Post } from '../../core/records/post';
import { isAnswerLost, waitForRemoval } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { i18n } from '../../core/texts/i18n';
import { Growl } from '../../toolkit/toast/Growl';
import { defaultOnError } from '../../toolkit/ui/failures';
import { ask } from '../ask';
import type { Form } from '../form/Form';
import { hasCome } from '../toolbar/schedule';
import { announceDeletion, announceSave } from './announceSave';
import type { LockMessage } from './lockEditor';
import type { OutdatedWarning } from './OutdatedWarning';
import { getUsualAction, type SavedParts, sendSave } from './sendSave';
import { UnansweredSave } from './UnansweredSave';
import type { SaveAction } from './UnsavedWork';

interface WrittenWork extends SavedParts {
  form: Form;
  /** Watches for what others save meanwhile, where the branch wants that. */
  warning?: OutdatedWarning;
  hasChanged(): boolean;
  /** The editor has gone. */
  isDisposed: boolean;
}

export interface SavingFrame {
  /** Keeps people from changing anything while a pressed button shows what goes on; returns how to end that. */
  lock: (button: HTMLElement | null, message: LockMessage) => () => void;
  /** Everything is saved, or there is nothing left to save. */
  onDone: () => void;
}

/** Saves or deletes what is edited. After a failure everything is as it was, for another try. */
export class Saving {
  /** From the press of a button until the work can go on or the editor closes. */
  isBusy = false;
  isDone = false;
  readonly unanswered: UnansweredSave;

  constructor(
    private readonly work: WrittenWork,
    private readonly frame: SavingFrame,
  ) {
    this.unanswered = new UnansweredSave(work.content);
  }

  /** Saves everything, once it is complete and nobody objects; then the editor closes. */
  save(button: HTMLElement | null, action?: SaveAction): Promise<void> {
    return this.start(async () => {
      if (await this.isSavedAlready(button, action)) return;
      await this.send(button, action ?? getUsualAction(this.work.content));
    });
  }

  remove(button: HTMLElement): Promise<void> {
    const { _postID = '' } = this.work.content;
    const message = authMgr.canAccessTrash() ? 'trash.loading' : 'posts.delete.loading';
    const remove = async () => {
      await waitForRemoval(deleteArticle(_postID));
      this.finish(() => announceDeletion(_postID));
    };
    return this.start(() => this.lockWhile(remove, button, message));
  }

  /** Keeps people from writing until the task is over, and further if the editor closes then. */
  async lockWhile<Result>(
    task: () => Promise<Result>,
    button: HTMLElement | null = null,
    message: LockMessage = this.work.content.record?.updated ? 'save.loading' : 'publish.loading',
  ): Promise<Result> {
    const unlock = this.frame.lock(button, message);
    try {
      return await task();
    } finally {
      if (!this.isDone) unlock();
    }
  }

  /** Goes on from what the server has stored although its answer was lost; nothing if there is no such thing. */
  async findUnanswered(): Promise<Post | Installation | undefined> {
    const { content, form, toolbar } = this.work;
    const { sent } = this.unanswered;
    const saved = await this.unanswered.find();
    if (!sent || !saved || this.work.isDisposed) return undefined;
    content.take(saved);
    form.markAsStored(sent.contents);
    toolbar?.updateData({ ...content._postData, channel: content._channelData });
    return saved;
  }

  readonly showFailure = (error: Error): void => {
    const isOpen = this.unanswered.sent && isAnswerLost(error);
    defaultOnError(isOpen ? i18n.get('error.maybe-stored') : error);
  };

  private async start(task: () => Promise<void>): Promise<void> {
    if (this.isBusy) return;
    this.isBusy = true;
    await task().catch(this.showFailure);
    this.isBusy = this.isDone;
  }

  private finish(announce: () => void): void {
    this.isDone = true;
    this.frame.onDone();
    announce();
  }

  private async send(button: HTMLElement | null, action: SaveAction): Promise<void> {
    if (!(await this.isReady(action, button)) || this.work.isDisposed) return;
    const contents = this.work.form.getUpdatedContents();
    await this.lockWhile(async () => {
      const call = sendSave(this.work, action, contents);
      const saved = await this.unanswered.follow(call, { action, contents });
      this.finish(() => announceSave(action, saved));
    }, button);
  }

  /** Whether an earlier try has done it all. */
  private async isSavedAlready(button: HTMLElement | null, wanted?: SaveAction): Promise<boolean> {
    const { sent } = this.unanswered;
    if (!sent) return false;
    const action = wanted ?? sent.action;
    return this.lockWhile(async () => {
      const saved = await this.findUnanswered();
      if (!saved || this.work.hasChanged()) return false;
      if (action === 'unpublish' ? saved.published : action === 'publish' && !saved.published) return false;
      this.finish(() => announceSave(action, saved));
      return true;
    }, button);
  }

  private async isReady(action: SaveAction, button: HTMLElement | null): Promise<boolean> {
    const { form, toolbar, warning } = this.work;
    if (form.isBlocked()) {
      new Growl(i18n.get('editor.pending-operation'));
      return false;
    }
    if (warning && !(await warning.allowsSave((check) => this.lockWhile(check, button)))) return false;
    if (!form.checkRequiredFields() || toolbar?.checkRequiredInputs() === false) return false;
    const { published } = this.work.content._channelData ?? {};
    const channels = action === 'publish' && published && hasCome(published) && toolbar?.getPushSettings();
    if (!channels) return true;
    return ask({
      cssClass: vel.minimalUI ? 'bottom-dialog' : undefined,
      headline: i18n.get('editor.notification.title'),
      content: i18n.get(`editor.notification.confirm.${channels.includes(',') ? 'both' : channels}`),
      cancelButtonText: i18n.get('editor.notification.cancel'),
      okButtonText: i18n.get('editor.notification.confirm.send'),
    });
  }
}
