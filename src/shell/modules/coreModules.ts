/*
 * Maps nativeRuntime to a loader that imports it when called.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

export const coreModules: ModuleLoaders = {
  nativeRuntime: () => import('../../core/runtime/nativeRuntime').then((module) => module.nativeRuntime),
};
