type DoneCallback<T> = (value: T, ...more: unknown[]) => void;
type FailCallback<E> = (error: E, ...more: unknown[]) => void;

/** A result that its maker completes by hand; readers attach callbacks to it or await it. */
export class Deferred<T = unknown, E = unknown> implements PromiseLike<T> {
  private outcome: 'pending' | 'resolved' | 'rejected' = 'pending';
  private values: unknown[] = [];
  private listeners: { on: 'resolved' | 'rejected'; run: (...values: never[]) => void }[] = [];

  /** A resolved Deferred for plain values; several results, or a list of them, are waited for together. */
  static when<T extends unknown[]>(results: readonly [...T]): Deferred<{ [K in keyof T]: Awaited<T[K]> }>;
  static when<T>(result: T): Deferred<Awaited<T>>;
  static when(...results: unknown[]): Deferred;
  static when(...results: unknown[]): Deferred {
    const asList = results.length === 1 && Array.isArray(results[0]);
    const entries: unknown[] = asList ? (results[0] as unknown[]) : results;
    if (!asList && entries.length === 1 && entries[0] instanceof Deferred) return entries[0];
    const combined = new Deferred();
    const values: unknown[] = [...entries];
    let missing = entries.length;
    const finish = () => (asList ? combined.resolve(values) : combined.resolve(...values));
    if (missing === 0) finish();
    entries.forEach((entry, position) => {
      const done = (value: unknown) => {
        values[position] = value;
        missing -= 1;
        if (missing === 0) finish();
      };
      if (entry instanceof Deferred) entry.done(done).fail((...errors) => combined.reject(...errors));
      else if (isThenable(entry)) entry.then(done, (error) => combined.reject(error));
      else done(entry);
    });
    return combined;
  }

  /** Completes with success; later completions are ignored. */
  resolve(...values: [T?, ...unknown[]]): this {
    return this.settle('resolved', values);
  }

  /** Completes with a failure; later completions are ignored. */
  reject(...errors: [E?, ...unknown[]]): this {
    return this.settle('rejected', errors);
  }

  /** Calls back on success, at once when it has already come. */
  done(callback: DoneCallback<T>): this {
    return this.listen('resolved', callback);
  }

  /** Calls back on failure, at once when it has already come. */
  fail(callback: FailCallback<E>): this {
    return this.listen('rejected', callback);
  }

  /** Calls back on either outcome. */
  always(callback: (...values: unknown[]) => void): this {
    return this.listen('resolved', callback).listen('rejected', callback);
  }

  // biome-ignore lint/suspicious/noThenProperty: a Deferred is awaited like a promise.
  then<A = T, B = never>(
    onDone?: ((value: T) => A | PromiseLike<A>) | null,
    onFail?: ((error: E) => B | PromiseLike<B>) | null,
  ): Promise<A | B> {
    return new Promise<T>((resolve, reject) => this.done(resolve).fail(reject)).then(onDone, onFail);
  }

  catch<B = never>(onFail?: ((error: E) => B | PromiseLike<B>) | null): Promise<T | B> {
    return this.then(null, onFail);
  }

  /** The same result for readers that must not complete it. */
  promise(): Omit<Deferred<T, E>, 'resolve' | 'reject'> {
    return this;
  }

  state(): 'pending' | 'resolved' | 'rejected' {
    return this.outcome;
  }

  private settle(outcome: 'resolved' | 'rejected', values: unknown[]): this {
    if (this.outcome !== 'pending') return this;
    this.outcome = outcome;
    this.values = values;
    const listeners = this.listeners;
    this.listeners = [];
    for (const { on, run } of listeners) if (on === outcome) run(...(values as never[]));
    return this;
  }

  private listen(on: 'resolved' | 'rejected', run: (...values: never[]) => void): this {
    if (this.outcome === 'pending') this.listeners.push({ on, run });
    else if (this.outcome === on) run(...(this.values as never[]));
    return this;
  }
}

function isThenable(value: unknown): value is PromiseLike<unknown> {
  return typeof (value as PromiseLike<unknown> | null)?.then === 'function';
}
