import type { WidgetDialog } from '../frame/WidgetDialog';

/** The dialog of each widget. The type tells apart widgets of one class that have several. */
export const widgetDialogs: Record<string, (type?: string) => Promise<WidgetDialog>> = {
  'corvane.content.widgets.Accordion': () =>
    import('./accordion/accordionDialog').then((module) => module.accordionDialog),
  'corvane.content.widgets.Button': () =>
    import('./button/buttonDialog').then((module) => module.buttonDialog),
  'corvane.content.widgets.CreatePost': () =>
    import('./createPost/createPostDialog').then((module) => module.createPostDialog),
  'corvane.content.widgets.FileList': () =>
    import('./fileList/fileListDialog').then((module) => module.fileListDialog),
  'corvane.content.widgets.HeroImage': () =>
    import('./heroImage/heroImageDialog').then((module) => module.heroImageDialog),
  'corvane.content.widgets.Infobox': () =>
    import('./infobox/infoboxDialog').then((module) => module.infoboxDialog),
  'corvane.content.widgets.Navigation': () =>
    import('./navigation/navigationDialog').then((module) => module.navigationDialog),
  'corvane.content.widgets.NewsFeed': () =>
    import('./newsFeed/newsFeedDialog').then((module) => module.newsFeedDialog),
  'corvane.content.widgets.NewsStage': () =>
    import('./newsStage/newsStageDialog').then((module) => module.newsStageDialog),
  'corvane.content.widgets.Plugin': () =>
    import('./plugin/pluginDialog').then((module) => module.pluginDialog),
  'corvane.content.widgets.Portfolio': () =>
    import('./portfolio/portfolioDialog').then((module) => module.portfolioDialog),
  'corvane.content.widgets.QuickLinks': (type) =>
    type === 'list'
      ? import('./links/linkListDialog').then((module) => module.linkListDialog)
      : import('./links/linkTilesDialog').then((module) => module.linkTilesDialog),
  'corvane.content.widgets.Section': () =>
    import('./section/sectionDialog').then((module) => module.sectionDialog),
  'corvane.content.widgets.StaticContent': () =>
    import('./staticContent/staticContentDialog').then((module) => module.staticContentDialog),
  'corvane.content.widgets.UserProfile': () =>
    import('./userProfile/userProfileDialog').then((module) => module.userProfileDialog),
};
