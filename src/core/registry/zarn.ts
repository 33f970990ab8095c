import { Deferred } from '../deferred/Deferred';
import { describeFailure } from '../errors/describeFailure';
import { undefsafe } from '../util/undefsafe';
import { bringFiles, importBundle } from './importBundle';
import type { ModuleName, RegistryModules } from './modules';

type StartFunction = () => unknown;
/** A start function that has begun, with the module that it finishes. */
interface Start extends Partial<Registration> {
  settled: Promise<unknown>;
}
interface Registration {
  name: string;
  module: unknown;
}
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
/** Brings the tables of those modules that the start can do without. */
let loadTables: () => Promise<unknown> = async () => {};
const queued: [StartFunction, Registration?][] = [];
const running = new Set<Start>();
let started = false;
/** The module whose code runs at this moment; a start function that it registers belongs to it. */
let newest: Registration | undefined;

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

function register(name: string, module: unknown): void {
  place(name, module);
  newest = { name, module };
  queueMicrotask(() => {
    newest = undefined;
  });
}

function find<Name extends ModuleName>(name: Name): RegistryModules[Name] | undefined;
function find(name: string): unknown {
  // Windows also answer to the ids of elements, which stored texts choose.
  return Object.hasOwn(window, name.split('.', 1)[0]) ? undefsafe(window, name) : undefined;
}

/** Runs a start function; one that fails is reported and does not hold up the others. */
function run(begin: StartFunction, finished?: Registration): void {
  const start: Start = { ...finished, settled: Promise.resolve() };
  // Noted before it begins, so that modules which it loads itself don't wait for it.
  running.add(start);
  start.settled = (async () => begin())()
    .catch((error) => console.error('A start function failed', describeFailure(error)))
    .finally(() => running.delete(start));
}

/** Waits for some of the start functions. */
async function settle(isMeant: (start: Start) => boolean): Promise<void> {
  await Promise.all([...running].filter(isMeant).map(({ settled }) => settled));
}

const registry = {
  /** Makes a module and registers it; a start function may later replace what stands under the name. */
  deploy<Name extends ModuleName>(name: Name, factory: () => RegistryModules[Name]): RegistryModules[Name] {
    const module = factory();
    register(name, module);
    return module;
  },

  /** Registers an object that exists already. */
  setModule<Name extends ModuleName>(name: Name, module: RegistryModules[Name], _shared?: boolean): void {
    register(name, module);
  },

  /**
   * Registers a start function. It finishes the module that was registered right before it; the main one runs after all
   * earlier ones have settled.
   */
  initialize(start: StartFunction, isMain = false): void {
    if (!isMain) {
      if (started) run(start, newest);
      else queued.push([start, newest]);
      return;
    }
    started = true;
    for (const earlier of queued.splice(0)) run(...earlier);
    void settle(() => true).then(start);
  },

  /** Waits for code that is being loaded and for the start functions that it registers. */
  loadJS(...loads: PromiseLike<unknown>[]): Deferred<void> {
    const loaded = new Deferred<void>();
    const earlier = new Set(running);
    Promise.all(loads)
      .then((bundles) => {
        // Somebody else may have loaded the same code a moment before.
        const modules = bundles.flatMap((exported) => Object.values(exported ?? {}));
        return settle((start) => !earlier.has(start) || modules.includes(start.module));
      })
      .then(() => loaded.resolve(), loaded.reject.bind(loaded));
    return loaded;
  },

  /** Tells where modules come from that are loaded on first use. */
  provide(table: ModuleLoaders): void {
    for (const [name, loader] of Object.entries(table)) loaders.set(name, loader as () => Promise<unknown>);
  },

  /** The same for tables that are not there yet: they are loaded with the first module that nobody knows. */
  provideLater(load: () => Promise<unknown>): void {
    loadTables = load;
  },

  /** The module of that name, loaded on first use. */
  async load<Name extends ModuleName>(name: Name): Promise<RegistryModules[Name]> {
    let module: unknown;
    if (find(name) === undefined) {
      if (!loaders.has(name)) await loadTables();
      const loader = loaders.get(name);
      if (!loader) throw new ModuleMissingError(name);
      const earlier = new Set(running);
      module = await loader();
      await settle((start) => !earlier.has(start));
    }
    // Somebody else may have loaded it a moment before.
    await settle((start) => start.name === name);
    return find(name) ?? (module as RegistryModules[Name]);
  },

  /** Brings the files of a module that somebody may need soon, without running them. */
  async bring(name: ModuleName): Promise<void> {
    // Whoever needs the module asks again for what doesn't come now.
    if (!loaders.has(name)) await loadTables().catch(() => {});
    bringFiles(() => loaders.get(name)?.());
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
