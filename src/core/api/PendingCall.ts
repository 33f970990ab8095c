import { Deferred } from '../deferred/Deferred';
import type { ApiError } from '../errors/ApiError';

/** The result of an operation that its caller may give up. */
export class PendingCall<Answer> extends Deferred<Answer, ApiError> {
  readonly xhr = { abort: () => this.abort() };
  private hasAnswer = false;

  constructor(
    private readonly cancel: () => void = () => {},
    private readonly source?: PendingCall<unknown>,
  ) {
    super();
  }

  /** The server has answered; what it asks of the user, such as to accept new terms, can take a while. */
  get isAnswered(): boolean {
    return this.hasAnswer || Boolean(this.source?.isAnswered);
  }

  setAnswered(): void {
    this.hasAnswer = true;
  }

  /** Cancels the request; the call fails with "req-abort-by-user". */
  abort(): void {
    if (this.state() !== 'pending') return;
    this.reject({ type: 'req-abort-by-user' });
    this.cancel();
  }

  /** Works on the answer before the callers get it. */
  map<Result>(work: (answer: Answer) => Result | PromiseLike<Result>): PendingCall<Result> {
    const mapped = new PendingCall<Result>(() => this.abort(), this);
    this.done((answer) => {
      Promise.resolve(answer)
        .then(work)
        .then(
          (result) => void mapped.resolve(result),
          (error) => void mapped.reject(error),
        );
    }).fail((...errors) => mapped.reject(...errors));
    return mapped;
  }
}

/** Gives a call up if there is one; callers put the empty result in its place. */
export function abortCall(call?: { abort?(): void } | null): undefined {
  call?.abort?.();
}
