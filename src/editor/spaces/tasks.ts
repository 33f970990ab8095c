import type { PendingCall } from '../../core/api/PendingCall';
import { Deferred } from '../../core/deferred/Deferred';
import { zarn } from '../../core/registry/zarn';

type Task<Result> = Deferred<Result> | PendingCall<Result>;

const running = new Map<string, Task<unknown>>();

/** Keeps running and finished tasks by a key, so that what is known isn't asked for again. */
export const tasks = {
  /** Keeps the task in place of the one before, which is given up. */
  run<Result>(key: string, task?: Task<Result>): Task<Result> {
    if (!task) return new Deferred<Result>().resolve();
    if (running.get(key) !== task) tasks.remove(key);
    running.set(key, task as Task<unknown>);
    return task;
  },

  getOrRun<Result>(key: string, createTask: () => Task<Result>): Task<Result> {
    return tasks.get<Result>(key) ?? tasks.run(key, createTask());
  },

  /** The task of that key; one that failed is forgotten. */
  get<Result>(key: string): Task<Result> | undefined {
    const task = running.get(key);
    if (task?.state() !== 'rejected') return task as Task<Result> | undefined;
    running.delete(key);
    return undefined;
  },

  remove(key: string): void {
    const task = running.get(key);
    running.delete(key);
    if (task?.state() === 'pending' && 'abort' in task) task.abort();
  },

  removeAll(): void {
    for (const key of [...running.keys()]) tasks.remove(key);
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.util.tasks': typeof tasks;
  }
}
zarn.deploy('corvane.util.tasks', () => tasks);
