/*
 * Offers shared building blocks such as viewers, dialogs and helpers for loading on demand.
 * Callers ask zarn for a name and await the result, as getNativeFile does for its selection
 * dialog, instead of importing the file and pulling it into their own bundle. What they receive is
 * the bare export, which may be a class, a function or an object, so they have to know how to use
 * it.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

/**
 * The names are a contract with the callers: getNativeFile loads 'vel.ui.widget.Dialog' and calls
 * the result with new, so that entry has to resolve to the class and not to the module around it.
 */
export const toolkitModules: ModuleLoaders = {
  AudioPlayer: () => import('../../toolkit/viewers/audio/AudioPlayer').then((module) => module.AudioPlayer),
  PDFViewer: () => import('../../toolkit/viewers/pdf/PDFViewer').then((module) => module.PDFViewer),
  VideoElementHandler: () =>
    import('../../toolkit/viewers/video/VideoElementHandler').then((module) => module.VideoElementHandler),
  // Resolves to the function itself and does not call it. The action sheet opens once the caller
  // invokes what it got.
  showActions: () => import('../../toolkit/buttons/showActions').then((module) => module.showActions),
  'corvane.template.View': () => import('../../toolkit/pages/View').then((module) => module.View),
  'corvane.ui.widget.EndlessScrolling': () =>
    import('../../toolkit/lists/EndlessScrolling').then((module) => module.EndlessScrolling),
  'vel.ui.groupManager': () =>
    import('../../toolkit/groups/groupManager').then((module) => module.groupManager),
  'vel.ui.rendering.util': () =>
    import('../../toolkit/icons/renderMenuItemIcon').then((module) => module.default),
  'vel.ui.widget.Autocomplete': () =>
    import('../../toolkit/autocomplete/Autocomplete').then((module) => module.Autocomplete),
  'vel.ui.widget.CropView': () =>
    import('../../toolkit/viewers/crop/CropView').then((module) => module.CropView),
  'vel.ui.widget.Cropbox': () =>
    import('../../toolkit/viewers/crop/Cropbox').then((module) => module.Cropbox),
  'vel.ui.widget.Dialog': () => import('../../toolkit/dialog/Dialog').then((module) => module.Dialog),
  'vel.ui.widget.FileUpload': () =>
    import('../../toolkit/upload/FileUpload').then((module) => module.FileUpload),
  'vel.ui.widget.Growl': () => import('../../toolkit/toast/Growl').then((module) => module.Growl),
  'vel.ui.widget.Header': () => import('../../toolkit/header/Header').then((module) => module.Header),
  'vel.ui.widget.PullToRefresh': () =>
    import('../../toolkit/pullToRefresh/PullToRefresh').then((module) => module.PullToRefresh),
  'vel.ui.widget.PhotoSwipe': () =>
    import('../../toolkit/viewers/photo/PhotoSwipe').then((module) => module.PhotoSwipe),
  'vel.util.Mouse': () => import('../../toolkit/mouse/Mouse').then((module) => module.Mouse),
  'vel.util.date': () => import('../../toolkit/dates/date').then((module) => module.date),
  'vel.util.text': () => import('../../toolkit/text/text').then((module) => module.text),
  'vel.util.ui': () => import('../../toolkit/ui/ui').then((module) => module.ui),
};
