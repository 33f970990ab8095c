import { callAll } from '../../core/events/Emitter';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';

/** Calls back whenever the client comes back to the screen; each callback has a key, under which it can be taken back. */
export class AppResumeMgr {
  private readonly callbacks = new Map<string, () => void>();

  constructor() {
    vel.addAppResumeListener(() => callAll(this.callbacks.values()));
  }

  /** Keeps a callback and returns its key, which is a longer one when the wanted key is taken. */
  subscribe(key?: string | null, callback?: (() => void) | null): string | undefined {
    if (!key || !callback) return undefined;
    let free = key;
    for (let number = Date.now(); this.callbacks.has(free); number += 1) free = `${key}-${number}`;
    this.callbacks.set(free, callback);
    return free;
  }

  /** Takes a callback back; false when there was none. */
  unsubscribe(key?: string | null): boolean {
    return this.callbacks.delete(key ?? '');
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.appResumeMgr': AppResumeMgr;
  }
}
zarn.initialize(() => zarn.setModule('corvane.appResumeMgr', new AppResumeMgr()));
