import type { ModuleLoaders } from '../../core/registry/zarn';

export const editorModules: ModuleLoaders = {};
