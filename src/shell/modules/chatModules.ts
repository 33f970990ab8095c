import type { ModuleLoaders } from '../../core/registry/zarn';

export const chatModules: ModuleLoaders = {};
