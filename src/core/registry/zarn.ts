import { Deferred } from '../deferred/Deferred';
import { describeFailure } from '../errors/describeFailure';
import { undefsafe } from '../util/undefsafe';
import { importBundle } from './importBundle';
import type { ModuleName, RegistryModules } from './modules';

type StartFunction = () => unknown;
type Loader<Name extends ModuleName> = () => Promise<RegistryModules[Name]>;
export type ModuleLoaders = { [Name in ModuleName]?: Loader<Name> };

/** Raised for a module that this build does not hold. */
export class ModuleMissingError extends Error {
  /** Names the text that a user reads; the message is for the log. */
  readonly type = 'module-missing';

  constructor(readonly moduleName: string) {
    super(`There is no module "${moduleName}"`);
    this.name = 'ModuleMissingError';
  }
}

const loaders = new Map<string, () => Promise<unknown>>();
const queued: StartFunction[] = [];
const running = new Set<Promise<unknown>>();
let started = false;

/** Puts an object under its dotted name on the window, making the namespaces on the way. */
function place(name: string, value: unknown): void {
  const parts = name.split('.');
  const last = parts.pop() as string;
  let owner = window as unknown as Record<string, unknown>;
  for (const part of parts) {
    owner[part] ??= {};
    owner = owner[part] as Record<string, unknown>;
  }
  owner[last] = value;
}

function find<Name extends ModuleName>(name: Name): RegistryModules[Name] | undefined;
function find(name: string): unknown {
  return undefsafe(window, name);
}

/** Runs a start function; one that fails is reported and does not hold up the others. */
function run(start: StartFunction): void {
  const result = (async () => start())()
    .catch((error) => console.error('A start function failed', describeFailure(error)))
    .finally(() => running.delete(result));
  running.add(result);
}

/** Waits for the start functions that began after the given ones; so one of them may itself load modules. */
async function settledSince(earlier: ReadonlySet<Promise<unknown>>): Promise<void> {
  await Promise.all([...running].filter((start) => !earlier.has(start)));
}

const registry = {
  /** Makes a module and registers it; a start function may later replace what stands under the name. */
  deploy<Name extends ModuleName>(name: Name, factory: () => RegistryModules[Name]): RegistryModules[Name] {
    const module = factory();
    place(name, module);
    return module;
  },

  /** Registers an object that exists already. */
  setModule<Name extends ModuleName>(name: Name, module: RegistryModules[Name], _shared?: boolean): void {
    place(name, module);
  },

  /** Registers a start function; the main one runs after all earlier ones have settled. */
  initialize(start: StartFunction, isMain = false): void {
    if (!isMain) {
      if (started) run(start);
      else queued.push(start);
      return;
    }
    started = true;
    for (const earlier of queued.splice(0)) run(earlier);
    void settledSince(new Set()).then(start);
  },

  /** Waits for code that is being loaded and for the start functions that it registers. */
  loadJS(...loads: PromiseLike<unknown>[]): Deferred<void> {
    const loaded = new Deferred<void>();
    const earlier = new Set(running);
    Promise.all(loads)
      .then(() => settledSince(earlier))
      .then(() => loaded.resolve(), loaded.reject.bind(loaded));
    return loaded;
  },

  /** Tells where modules come from that are loaded on first use. */
  provide(table: ModuleLoaders): void {
    for (const [name, loader] of Object.entries(table)) loaders.set(name, loader as () => Promise<unknown>);
  },

  /** The module of that name, loaded on first use. */
  async load<Name extends ModuleName>(name: Name): Promise<RegistryModules[Name]> {
    const registered = find(name);
    if (registered !== undefined) return registered;
    const loader = loaders.get(name);
    if (!loader) throw new ModuleMissingError(name);
    const earlier = new Set(running);
    const module = await loader();
    await settledSince(earlier);
    return find(name) ?? (module as RegistryModules[Name]);
  },

  /** The module of that name if it has been loaded. */
  find,

  importBundle,
};

declare global {
  interface Window {
    zarn: typeof registry;
  }
}

/**
 * The module registry: modules register under dotted names, and others load and find them by these names. Separately
 * built bundles in one window share the first one's.
 */
window.zarn ??= registry;
export const { zarn } = window;
