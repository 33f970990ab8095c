/*
 * Supplies loaders for parts of the shell itself, hence paths that climb a single folder.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

/**
 * Loading 'vel.util.native' does more than fetch an export: native.ts also registers itself with
 * zarn and starts to follow pause and resume.
 */
export const shellModules: ModuleLoaders = {
  MissingPage: () => import('../MissingPage').then((module) => module.MissingPage),
  RoutedPage: () => import('../routed/RoutedPage').then((module) => module.RoutedPage),
  'corvane.errorMgr': () => import('../errors/errorMgr').then((module) => module.errorMgr),
  'corvane.plugin.communicationMgr': () =>
    import('../plugins/PluginCommunicationMgr').then((module) => module.PluginCommunicationMgr),
  'vel.ui.welcome': () => import('../welcome/welcome').then((module) => module.default),
  'vel.util.native': () => import('../native/native').then((module) => module.native),
};
