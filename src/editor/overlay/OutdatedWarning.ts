import type { ApiError } from '../../core/errors/ApiError';
import { isAnswerLost } from '../../core/requests/lostAnswer';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { defaultOnError } from '../../toolkit/ui/failures';
import { ask } from '../ask';
import type { EditedContent } from './EditedContent';
import {
  isOutdatedContent,
  outdatedContentDialogContent,
  outdatedContentDialogSaveItems,
  outdatedContentDialogSavePostRender,
} from './outdatedContent';

/** Warns people whose post or page was saved by somebody else while they were writing. */
export class OutdatedWarning {
  private isAsking = false;

  constructor(
    private readonly content: EditedContent,
    /** Goes on with what the others have saved. */
    private readonly refresh: () => Promise<void>,
  ) {}

  /** Whether a save may go on; asks if it would undo the work of others. `wait` waits for the server's answer. */
  async allowsSave(wait: (check: () => Promise<boolean>) => Promise<boolean>): Promise<boolean> {
    if (this.isAsking) return false;
    if (!(await wait(() => this.isOutdated()))) return true;
    const answer = await this.track(askBeforeSave());
    if (answer === 'refresh') await this.refresh();
    return answer === 'save';
  }

  /** Asks people who come back to the app whether to go on with the newer version, unless they are saving or gone. */
  async checkOnResume(isWriting: () => boolean): Promise<void> {
    const mayAsk = () => !this.isAsking && isWriting();
    if (!mayAsk() || !(await this.isOutdated()) || !mayAsk()) return;
    const refreshes = await this.track(
      ask({
        cssClass: getClasses('on-app-resume'),
        headline: i18n.get('editor.outdated.confirm.title.on-app-resume'),
        content: outdatedContentDialogContent(),
        cancelButtonText: i18n.get('editor.outdated.confirm.action.cancel'),
        okButtonText: i18n.get('editor.outdated.confirm.action.refresh'),
        okButtonClass: 'negative',
      }),
    );
    if (refreshes) await this.refresh();
  }

  /** What can't be loaded counts as unchanged: better than not saving at all, unless a save would fail, too. */
  private async isOutdated(): Promise<boolean> {
    const { content } = this;
    try {
      return isOutdatedContent(content._contentType, content, await content.loadLatest());
    } catch (error) {
      const { isUnsent, isAsked } = error as ApiError;
      if (isAnswerLost(error) || isUnsent || isAsked) throw error;
      defaultOnError(error as Error);
      return false;
    }
  }

  private track<Answer>(question: Promise<Answer>): Promise<Answer> {
    this.isAsking = true;
    return question.finally(() => {
      this.isAsking = false;
    });
  }
}

const getClasses = (occasion: string) =>
  `outdated-editor-warning ${occasion}${vel.minimalUI ? ' bottom-dialog' : ''}`;

function askBeforeSave(): Promise<string | undefined> {
  return new Promise((answer) => {
    const dialog = new Dialog(
      {
        type: 'select',
        cssClass: getClasses('on-save'),
        headline: i18n.get('editor.outdated.confirm.title.on-save'),
        items: outdatedContentDialogSaveItems(),
        nativeUI: false,
      },
      (_, id) => answer(id),
      () => answer('cancel'),
    );
    outdatedContentDialogSavePostRender(dialog);
  });
}
