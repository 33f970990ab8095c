import { type FunctionComponent, type ReactNode, useLayoutEffect } from 'react';
import { Route, Routes } from 'react-router';
import { AboutAppPage } from '../about/AboutAppPage';
import { DependenciesPage } from '../about/DependenciesPage';
import { NotFoundView } from './NotFoundView';
import { OnDemand } from './OnDemand';

const post = '/content/news/:type/:id';

/** The views by the beginning of their addresses; the first one that fits shows. */
const views: [paths: string[], view: ReactNode][] = [
  [['/about/app'], <AboutAppPage key="app" />],
  [['/about/dependencies'], <DependenciesPage key="dependencies" />],
  [['/content/page/:id'], <OnDemand key="page" name="RoutedStaticPage" props={{}} />],
  [
    ['/content/news/channel/:id/:type/:offset', '/content/news/archive/:id/:type/:offset'],
    <OnDemand key="archive" name="RoutedArchive" props={{}} />,
  ],
  [
    [`${post}/comments/:commentId`, `${post}/comments`, post],
    <OnDemand key="post" name="RoutedPost" props={{}} />,
  ],
  [['/content/news/:id'], <OnDemand key="news" name="RoutedNewsPage" props={{}} />],
  [['/content/:pluginId/:menuItemId'], <OnDemand key="plugin" name="RoutedPluginPage" props={{}} />],
  [[''], <NotFoundView key="404" />],
];

interface MatchProps {
  path: string;
  onMatch: (path: string) => void;
  children: ReactNode;
}

function Match({ path, onMatch, children }: MatchProps) {
  useLayoutEffect(() => onMatch(path), [path, onMatch]);
  return children;
}

/** The view that belongs to the page's address. */
export function RoutedViews({ onMatch }: Pick<MatchProps, 'onMatch'>) {
  return (
    <Routes>
      {views.flatMap(([paths, view]) =>
        paths.map((path) => (
          <Route
            key={path}
            path={`${path}/*`}
            element={
              <Match path={path} onMatch={onMatch}>
                {view}
              </Match>
            }
          />
        )),
      )}
    </Routes>
  );
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    RoutedArchive: FunctionComponent;
    RoutedNewsPage: FunctionComponent;
    RoutedPluginPage: FunctionComponent;
    RoutedPost: FunctionComponent;
    RoutedStaticPage: FunctionComponent;
  }
}
