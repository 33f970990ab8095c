import { abortCall, type PendingCall } from '../core/api/PendingCall';
import { type ApiError, isAborted } from '../core/errors/ApiError';
import { waitForAnswer } from '../core/requests/lostAnswer';
import { ChangingState } from './ChangingState';
import { Polling } from './Polling';

/** Loads something that others write, one request at a time, and asks for news in between. */
export abstract class PollingLoader extends ChangingState {
  /** Settles when what was asked for last has come, or won't. */
  finished: Promise<void> = Promise.resolve();
  /** Whether something loads that its reader waits for. */
  isAwaited = false;
  protected isDisposed = false;
  protected readonly polling = new Polling(() => this.poll());
  private call?: PendingCall<unknown>;

  /** Whether this device asks for news here: phones in the open conversation, desktops in the list. */
  protected abstract readonly polls: boolean;
  protected abstract poll(): void;
  protected abstract fail(error: ApiError, isSilent: boolean): void;

  get isLoading(): boolean {
    return Boolean(this.call);
  }

  startPolling(): void {
    if (this.polls && !this.isDisposed) this.polling.start();
  }

  stopPolling(): void {
    this.polling.stop();
  }

  /** Ends it; what is still on its way comes to nothing. */
  dispose(): void {
    this.isDisposed = true;
    this.polling.stop();
    abortCall(this.call);
  }

  protected run(work: () => Promise<void>, isSilent = false): Promise<void> {
    if (this.isDisposed) return this.finished;
    this.polling.stop();
    this.finished = this.finish(work, isSilent);
    return this.finished;
  }

  /** Takes the place of an earlier request. Without an answer it fails, so that the next question can come. */
  protected async request<Answer>(call: PendingCall<Answer>): Promise<Answer> {
    abortCall(this.call);
    this.call = call;
    try {
      const answer = await waitForAnswer(call);
      if (this.isDisposed) throw { type: 'req-abort-by-user' };
      return answer;
    } finally {
      if (this.call === call) this.call = undefined;
    }
  }

  private async finish(work: () => Promise<void>, isSilent: boolean): Promise<void> {
    this.setAwaited(!isSilent);
    try {
      await work();
    } catch (error) {
      if (isAborted(error)) return;
      this.fail(error as ApiError, isSilent);
    }
    this.setAwaited(false);
    this.startPolling();
  }

  private setAwaited(isAwaited: boolean): void {
    if (isAwaited === this.isAwaited) return;
    this.isAwaited = isAwaited;
    this.noteChange();
  }
}
