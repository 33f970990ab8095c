import type { ModuleLoaders } from '../../core/registry/zarn';

export const contentModules: ModuleLoaders = {
  FullscreenPreviewWrapper: () =>
    import('../../content/FullscreenPreviewWrapper').then((module) => module.FullscreenPreviewWrapper),
  RichText: () => import('../../content/RichText').then((module) => module.RichText),
  RoutedPluginPage: () =>
    import('../../content/routed/RoutedPluginPage').then((module) => module.RoutedPluginPage),
  RoutedStaticPage: () =>
    import('../../content/routed/RoutedStaticPage').then((module) => module.RoutedStaticPage),
};
