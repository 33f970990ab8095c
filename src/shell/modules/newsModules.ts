/*
 * Holds loaders for news pages, lists, comments and widgets, as functions that resolve to a single
 * export of a file. A loader that runs again gets the same module instance, since import() keeps
 * what it has evaluated, so state at the top of such a file is shared by whoever asks. The index
 * registers the table with zarn, and no news code is imported here directly.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

/**
 * Some names differ in their first part alone and lead to different code: 'corvane.ui.feed'
 * resolves to FeedPage, 'vel.ui.feed' to ClassicFeedPage, and archive and post are paired in the
 * same way. Swapping the prefix therefore loads another page, with no error from import().
 */
export const newsModules: ModuleLoaders = {
  JourneyPostPage: () =>
    import('../../news/journey/JourneyPostPage').then((module) => module.JourneyPostPage),
  MentionList: () => import('../../news/comments/MentionList').then((module) => module.MentionList),
  NewsSlider: () => import('../../news/slider/NewsSlider').then((module) => module.NewsSlider),
  // The three routed entries have files of their own and do not share them with the pages under
  // dotted names.
  RoutedArchive: () => import('../../news/routed/RoutedArchive').then((module) => module.RoutedArchive),
  RoutedNewsPage: () => import('../../news/routed/RoutedNewsPage').then((module) => module.RoutedNewsPage),
  RoutedPost: () => import('../../news/routed/RoutedPost').then((module) => module.RoutedPost),
  UserComments: () => import('../../news/comments/UserComments').then((module) => module.UserComments),
  'corvane.content.widgets.NewsFeed': () =>
    import('../../news/widgets/newsFeed/NewsFeed').then((module) => module.NewsFeed),
  'corvane.content.widgets.NewsStage': () =>
    import('../../news/widgets/newsStage/NewsStage').then((module) => module.NewsStage),
  'corvane.ui.archive': () => import('../../news/archive/archivePage').then((module) => module.archivePage),
  'corvane.ui.bookmarks': () =>
    import('../../news/bookmarks/bookmarksPage').then((module) => module.bookmarksPage),
  'corvane.ui.feed': () => import('../../news/feed/FeedPage').then((module) => module.FeedPage),
  'corvane.ui.post': () => import('../../news/detail/postPage').then((module) => module.postPage),
  'corvane.ui.rendering.ContentListRenderer': () =>
    import('../../news/lists/ContentListRenderer').then((module) => module.ContentListRenderer),
  'vel.ui.archive': () =>
    import('../../news/classic/classicArchivePage').then((module) => module.classicArchivePage),
  'vel.ui.feed': () => import('../../news/classic/ClassicFeedPage').then((module) => module.ClassicFeedPage),
  'vel.ui.menuPage': () => import('../../news/folder/MenuFolderPage').then((module) => module.MenuFolderPage),
  'vel.ui.post': () =>
    import('../../news/classic/post/classicPostPage').then((module) => module.classicPostPage),
  'vel.ui.rendering.CommentsRenderer': () =>
    import('../../news/comments/classic/CommentsRenderer').then((module) => module.CommentsRenderer),
  'vel.ui.rendering.FeedRenderer': () =>
    import('../../news/classic/FeedRenderer').then((module) => module.FeedRenderer),
  'vel.ui.statistics': () =>
    import('../../news/statistics/StatisticsPage').then((module) => module.statisticsPage),
  'vel.ui.userList': () => import('../../news/userList/userList').then((module) => module.userList),
};
