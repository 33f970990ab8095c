/*
 * Maps the names of pages, plugins, blocks and widgets to functions that import their code on
 * demand. Some loaders import a file of their own; others go through widgets(), which brings one
 * bundle for all of them, and pick their export from it. A widget of the second kind has to be
 * exported by widgetBundle as well as listed here.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

/**
 * A function, so that nothing is imported until the first widget is asked for. Later calls get the
 * same module, which is evaluated once: after Accordion has loaded, Button only picks another
 * export. In return the first widget, however small, brings the whole bundle.
 */
const widgets = () => import('../../content/widgets/widgetBundle');

export const contentModules: ModuleLoaders = {
  // Key and export differ: whoever asks for EmbeddedPageOverlay gets externalAddressPage.
  EmbeddedPageOverlay: () =>
    import('../../content/pages/ExternalAddressPage').then((module) => module.externalAddressPage),
  FullscreenPreviewWrapper: () =>
    import('../../content/FullscreenPreviewWrapper').then((module) => module.FullscreenPreviewWrapper),
  OnPageSearchOverlay: () =>
    import('../../content/pages/search/OnPageSearchOverlay').then((module) => module.OnPageSearchOverlay),
  RichText: () => import('../../content/richText/RichText').then((module) => module.RichText),
  RoutedPluginPage: () =>
    import('../../content/routed/RoutedPluginPage').then((module) => module.RoutedPluginPage),
  RoutedStaticPage: () =>
    import('../../content/routed/RoutedStaticPage').then((module) => module.RoutedStaticPage),
  // The export begins with a small letter, unlike the key and the file, and property names are
  // case-sensitive.
  SharePointHostBridge: () =>
    import('../../content/host/SharePointHostBridge').then((module) => module.sharePointHostBridge),
  // Imports its own file instead of calling widgets(), so the card can be had without asking for
  // the bundle. 'corvane.content.widgets.UserProfile' below is a separate export, taken from the
  // bundle.
  UserProfileCard: () =>
    import('../../content/widgets/userProfile/UserProfileCard').then((module) => module.UserProfileCard),
  contentBlockRegistry: () =>
    import('../../content/blocks/ContentBlockRegistry').then((module) => module.contentBlockRegistry),
  'vel.ui.plugin': () => import('../../content/plugins/PluginPage').then((module) => module.PluginPage),
  'vel.ui.staticPage': () => import('../../content/pages/StaticPage').then((module) => module.StaticPage),
  'corvane.content.widgetMgr': () =>
    import('../../content/widgets/WidgetMgr').then((module) => module.WidgetMgr),
  'corvane.plugin.type.nativeMessage': () =>
    import('../../content/plugins/TabMessages').then((module) => module.TabMessages),
  'corvane.plugin.type.postMessage': () =>
    import('../../content/plugins/FrameMessages').then((module) => module.FrameMessages),
  'corvane.plugin.util': () => import('../../content/plugins/pluginUtil').then((module) => module.pluginUtil),
  'corvane.content.video.VideoBlock': () => widgets().then((module) => module.VideoBlock),
  'corvane.content.widgets.Accordion': () => widgets().then((module) => module.Accordion),
  'corvane.content.widgets.Button': () => widgets().then((module) => module.Button),
  'corvane.content.widgets.CreatePost': () => widgets().then((module) => module.CreatePost),
  'corvane.content.widgets.ExternalScript': () => widgets().then((module) => module.ExternalScript),
  'corvane.content.widgets.ExternalSearchBar': () => widgets().then((module) => module.ExternalSearchBar),
  'corvane.content.widgets.FileList': () => widgets().then((module) => module.FileList),
  'corvane.content.widgets.HeroImage': () => widgets().then((module) => module.HeroImage),
  'corvane.content.widgets.Infobox': () => widgets().then((module) => module.Infobox),
  'corvane.content.widgets.Navigation': () => widgets().then((module) => module.Navigation),
  'corvane.content.widgets.PictureGallery': () => widgets().then((module) => module.PictureGallery),
  'corvane.content.widgets.Plugin': () => widgets().then((module) => module.Plugin),
  'corvane.content.widgets.Portfolio': () => widgets().then((module) => module.Portfolio),
  'corvane.content.widgets.QuickLinks': () => widgets().then((module) => module.QuickLinks),
  'corvane.content.widgets.Section': () => widgets().then((module) => module.Section),
  'corvane.content.widgets.StaticContent': () => widgets().then((module) => module.StaticContent),
  'corvane.content.widgets.UserProfile': () => widgets().then((module) => module.UserProfile),
};
