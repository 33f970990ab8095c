/*
 * Gives the registry a table of loaders, functions that import a file when called and pick one
 * export from it. Building the table imports none of the listed files; that happens when a loader
 * runs, as for zarn.load('vel.ui.widget.Dialog'), whose caller gets the Dialog class itself and
 * not the module around it. Callers find an entry by its string, so a key has to change together
 * with the places that ask for it, while a file can move as long as its path here follows.
 */
import { zarn } from '../core/registry/zarn';

/**
 * Where each module lives that is loaded on first use, by the name under which others ask for it: its dotted
 * registry name, or the name of its export when it has none.
 */
zarn.provide({
  // The path stays a literal inside import(), because bundlers and the type checker read it there;
  // the checker then also reports an export that the file no longer has.
  AdminPageHeader: () =>
    import('../navigation/admin/AdminPageHeader').then((module) => module.AdminPageHeader),
  // No loader here catches a failed import, so a file that can't be fetched rejects the promise
  // that the loader returns.
  AdminToolbar: () => import('../navigation/admin/AdminToolbar').then((module) => module.AdminToolbar),
  AudioPlayer: () => import('../toolkit/viewers/audio/AudioPlayer').then((module) => module.AudioPlayer),
  // Takes the default export, so here only the key ties the name ClientSidebar to it.
  ClientSidebar: () => import('../navigation/sidebar/ClientSidebar').then((module) => module.default),
  // moveSession asks for this name when there is no connection and calls show() on the result, so
  // the export has to offer show() without being constructed first.
  ErrorPage: () => import('../signin/ErrorPage').then((module) => module.ErrorPage),
  FullscreenPreviewWrapper: () =>
    import('../content/FullscreenPreviewWrapper').then((module) => module.FullscreenPreviewWrapper),
  // Paths start from src/shell: './' stays inside it, and '../' leads to the folders beside it.
  MissingPage: () => import('./MissingPage').then((module) => module.MissingPage),
  PDFViewer: () => import('../toolkit/viewers/pdf/PDFViewer').then((module) => module.PDFViewer),
  RichText: () => import('../content/RichText').then((module) => module.RichText),
  // The Routed entries have a file each, so asking for a post doesn't by itself call for the
  // archive.
  RoutedArchive: () => import('../news/routed/RoutedArchive').then((module) => module.RoutedArchive),
  RoutedNewsPage: () => import('../news/routed/RoutedNewsPage').then((module) => module.RoutedNewsPage),
  RoutedPage: () => import('./routed/RoutedPage').then((module) => module.RoutedPage),
  RoutedPluginPage: () =>
    import('../content/routed/RoutedPluginPage').then((module) => module.RoutedPluginPage),
  RoutedPost: () => import('../news/routed/RoutedPost').then((module) => module.RoutedPost),
  RoutedStaticPage: () =>
    import('../content/routed/RoutedStaticPage').then((module) => module.RoutedStaticPage),
  SettingsPage: () => import('../signin/settings/SettingsPage').then((module) => module.SettingsPage),
  VideoElementHandler: () =>
    import('../toolkit/viewers/video/VideoElementHandler').then((module) => module.VideoElementHandler),
  initAppHeader: () => import('../navigation/header/initAppHeader').then((module) => module.initAppHeader),
  // This entry and the next take different functions from one file. A JavaScript module is
  // evaluated once however often it is imported, so both functions see the same module state,
  // whichever is asked for first.
  initializeNavigation: () =>
    import('../navigation/sidebar/initializeNavigation').then((module) => module.initializeNavigation),
  initializeSidebarNavigation: () =>
    import('../navigation/sidebar/initializeNavigation').then((module) => module.initializeSidebarNavigation),
  nativeRuntime: () => import('../core/runtime/nativeRuntime').then((module) => module.nativeRuntime),
  // The names after this one contain dots and need quotes. Their last part need not match the
  // export: 'corvane.ui.feed' gives FeedPage, and 'vel.ui.nav.menu' gives the default export of
  // Menu.
  showActions: () => import('../toolkit/buttons/showActions').then((module) => module.showActions),
  'corvane.errorMgr': () => import('./errors/errorMgr').then((module) => module.errorMgr),
  'corvane.plugin.communicationMgr': () =>
    import('./plugins/PluginCommunicationMgr').then((module) => module.PluginCommunicationMgr),
  'corvane.template.View': () => import('../toolkit/pages/View').then((module) => module.View),
  'corvane.ui.feed': () => import('../news/feed/FeedPage').then((module) => module.FeedPage),
  'corvane.ui.post': () => import('../news/detail/postPage').then((module) => module.postPage),
  'vel.ui.groupManager': () => import('../toolkit/groups/groupManager').then((module) => module.groupManager),
  'vel.ui.login': () => import('../signin/login/login').then((module) => module.login),
  'vel.ui.nav.menu': () => import('../navigation/header/Menu').then((module) => module.default),
  'vel.ui.nav.sidebar': () => import('../navigation/sidebar/adminSidebar').then((module) => module.default),
  'vel.ui.nav.util': () => import('../navigation/menu/navUtil').then((module) => module.navUtil),
  'vel.ui.rendering.util': () =>
    import('../toolkit/icons/renderMenuItemIcon').then((module) => module.default),
  'vel.ui.rendering.CommentsRenderer': () =>
    import('../news/comments/CommentsRenderer').then((module) => module.CommentsRenderer),
  'vel.ui.userList': () => import('../news/userList/userList').then((module) => module.userList),
  'vel.ui.welcome': () => import('./welcome/welcome').then((module) => module.default),
  'vel.ui.widget.CropView': () =>
    import('../toolkit/viewers/crop/CropView').then((module) => module.CropView),
  'vel.ui.widget.Cropbox': () => import('../toolkit/viewers/crop/Cropbox').then((module) => module.Cropbox),
  'vel.ui.widget.Dialog': () => import('../toolkit/dialog/Dialog').then((module) => module.Dialog),
  'vel.ui.widget.FileUpload': () =>
    import('../toolkit/upload/FileUpload').then((module) => module.FileUpload),
  'vel.ui.widget.Growl': () => import('../toolkit/toast/Growl').then((module) => module.Growl),
  'vel.ui.widget.Header': () => import('../toolkit/header/Header').then((module) => module.Header),
  'vel.ui.widget.PullToRefresh': () =>
    import('../toolkit/pullToRefresh/PullToRefresh').then((module) => module.PullToRefresh),
  'vel.ui.widget.PhotoSwipe': () =>
    import('../toolkit/viewers/photo/PhotoSwipe').then((module) => module.PhotoSwipe),
  'vel.ui.widget.SSOForm': () => import('../signin/sso/SSOForm').then((module) => module.SSOForm),
  'vel.util.Mouse': () => import('../toolkit/mouse/Mouse').then((module) => module.Mouse),
  'vel.util.date': () => import('../toolkit/dates/date').then((module) => module.date),
  'vel.util.native': () => import('./native/native').then((module) => module.native),
  'vel.util.text': () => import('../toolkit/text/text').then((module) => module.text),
  'vel.util.ui': () => import('../toolkit/ui/ui').then((module) => module.ui),
});
