import type { PendingCall } from '../../core/api/PendingCall';
import { Deferred } from '../../core/deferred/Deferred';
import { zarn } from '../../core/registry/zarn';

type Task<Result> = Deferred<Result> | PendingCall<Result>;

/** Keeps running and finished tasks by a key, so that what is known isn't asked for again. */
export class Tasks {
  private readonly tasks = new Map<string, Task<unknown>>();

  /** Keeps the task in place of the one before, which is given up. */
  run<Result>(key: string, task?: Task<Result>): Task<Result> {
    if (!task) return new Deferred<Result>().resolve();
    this.remove(key);
    this.tasks.set(key, task as Task<unknown>);
    return task;
  }

  getOrRun<Result>(key: string, createTask: () => Task<Result>): Task<Result> {
    return this.get<Result>(key) ?? this.run(key, createTask());
  }

  /** The task of that key; one that failed is forgotten. */
  get<Result>(key: string): Task<Result> | undefined {
    const task = this.tasks.get(key);
    if (task?.state() === 'rejected') this.tasks.delete(key);
    else return task as Task<Result> | undefined;
  }

  remove(key: string): void {
    const task = this.tasks.get(key);
    this.tasks.delete(key);
    if (task?.state() === 'pending' && 'abort' in task) task.abort();
  }

  removeAll(): void {
    for (const key of [...this.tasks.keys()]) this.remove(key);
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.util.tasks': typeof Tasks;
  }
}
zarn.deploy('corvane.util.tasks', () => Tasks);
