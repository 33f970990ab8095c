/*
 * Maps the names of the search, people, profile and achievements modules to functions that import
 * a file when called and return one export of it. Reading the table loads none of them.
 */
import type { ModuleLoaders } from '../../core/registry/zarn';

export const directoryModules: ModuleLoaders = {
  AppSearch: () => import('../../directory/search/AppSearch').then((module) => module.AppSearch),
  // This page and EmployeeDirectorySearchPage come from one file, so loading either brings the
  // code of both, and anything kept at the top level of that file is shared between them.
  EmployeeDirectoryPage: () =>
    import('../../directory/people/EmployeeDirectoryPage').then((module) => module.EmployeeDirectoryPage),
  EmployeeDirectorySearchPage: () =>
    import('../../directory/people/EmployeeDirectoryPage').then(
      (module) => module.EmployeeDirectorySearchPage,
    ),
  FilteredEmployeeDirectory: () =>
    import('../../directory/filters/FilteredEmployeeDirectory').then(
      (module) => module.FilteredEmployeeDirectory,
    ),
  MobileSearchPage: () =>
    import('../../directory/search/MobileSearchPage').then((module) => module.MobileSearchPage),
  ProfilePage: () => import('../../directory/profile/ProfilePage').then((module) => module.ProfilePage),
  SearchResultsPage: () =>
    import('../../directory/search/SearchResultsPage').then((module) => module.SearchResultsPage),
  // Has a file apart from SearchResultsPage, so the tabs can be asked for without naming the page.
  SearchResultsTabsView: () =>
    import('../../directory/search/SearchResultsTabsView').then((module) => module.SearchResultsTabsView),
  SearchableEmployeeDirectory: () =>
    import('../../directory/people/SearchableEmployeeDirectory').then(
      (module) => module.SearchableEmployeeDirectory,
    ),
  'corvane.ui.achievements': () =>
    import('../../directory/achievements/AchievementsPage').then((module) => module.achievementsPage),
  'vel.ui.network': () => import('../../directory/people/NetworkPage').then((module) => module.NetworkPage),
  'vel.ui.widget.Search': () => import('../../directory/people/Search').then((module) => module.Search),
};
