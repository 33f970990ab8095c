import type { ModuleLoaders } from '../../core/registry/zarn';

export const directoryModules: ModuleLoaders = {
  AppSearch: () => import('../../directory/search/AppSearch').then((module) => module.AppSearch),
  MobileSearchPage: () =>
    import('../../directory/search/MobileSearchPage').then((module) => module.MobileSearchPage),
  ProfilePage: () => import('../../directory/profile/ProfilePage').then((module) => module.ProfilePage),
  SearchResultsPage: () =>
    import('../../directory/search/SearchResultsPage').then((module) => module.SearchResultsPage),
  SearchResultsTabsView: () =>
    import('../../directory/search/SearchResultsTabsView').then((module) => module.SearchResultsTabsView),
};
