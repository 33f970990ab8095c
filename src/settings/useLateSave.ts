import { useEffect, useRef, useState } from 'react';
import { followLostChange } from '../core/api/followLostChange';
import { abortCall, type PendingCall } from '../core/api/PendingCall';
import type { ApiError } from '../core/errors/ApiError';
import { waitForAnswer } from '../core/requests/lostAnswer';
import { defaultOnError } from '../toolkit/ui/failures';

interface Saving<Choice> {
  /** How long people must pause before their choice is sent, in milliseconds. */
  pause: number;
  /** Sends all that is chosen now; nothing comes of a choice that can't be saved. */
  send: (choice: Choice) => PendingCall<unknown> | undefined;
  onSaved: () => void;
  /** Not called when something newer waits, which is sent together with what has failed. */
  onFailed: (error: ApiError) => void;
}

/** Saves what people choose with several switches, in one request once they pause. */
export class LateSave<Choice> {
  private timer?: ReturnType<typeof setTimeout>;
  private waiting?: { choice: Choice };
  private call?: PendingCall<unknown>;

  constructor(private readonly saving: Saving<Choice>) {}

  /** Whether a choice is not yet saved. */
  get isBusy(): boolean {
    return Boolean(this.waiting ?? this.call);
  }

  choose(choice: Choice): void {
    this.waiting = { choice };
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.finish(), this.saving.pause);
  }

  /** Sends at once what still waits. */
  finish(): void {
    clearTimeout(this.timer);
    const { waiting, saving, call: former } = this;
    this.waiting = undefined;
    const call = waiting && saving.send(waiting.choice);
    if (!call) return;
    this.call = call;
    abortCall(former);
    const end = () => {
      const isLast = this.call === call;
      if (isLast) this.call = undefined;
      return isLast;
    };
    waitForAnswer(call).then(
      () => end() && saving.onSaved(),
      (error) => end() && !this.waiting && saving.onFailed(error),
    );
  }
}

/**
 * What people see of such a choice: their own while it isn't saved, else what the server has; and the function that
 * changes it. What was changed just before the component is removed, or the window closed, is saved, too.
 */
export function useLateSave<Choice>(
  saved: Choice,
  {
    onSaved,
    readAgain,
    ...saving
  }: Omit<Saving<Choice>, 'onFailed'> & {
    /** Asks for what the server has, which is the session unless given. */
    readAgain?: () => Promise<unknown>;
  },
): [choice: Choice, change: (update: (before: Choice) => Choice) => void] {
  const [unsaved, setUnsaved] = useState<Choice | null>(null);
  // Several changes can come before the next render.
  const latest = useRef(saved);
  latest.current = unsaved ?? saved;
  const [save] = useState(() => {
    const lateSave: LateSave<Choice> = new LateSave({
      ...saving,
      onSaved() {
        if (!lateSave.isBusy) setUnsaved(null);
        onSaved();
      },
      async onFailed(error) {
        defaultOnError(error);
        await followLostChange(error, readAgain);
        if (!lateSave.isBusy) setUnsaved(null);
      },
    });
    return lateSave;
  });
  useEffect(() => {
    const finish = () => save.finish();
    window.addEventListener('pagehide', finish);
    return () => {
      window.removeEventListener('pagehide', finish);
      finish();
    };
  }, [save]);

  const change = (update: (before: Choice) => Choice) => {
    latest.current = update(latest.current);
    setUnsaved(latest.current);
    save.choose(latest.current);
  };
  return [latest.current, change];
}
