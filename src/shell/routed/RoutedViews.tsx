/*
 * Turns a table of path patterns and views into React Router routes, and reports the pattern in
 * use to the caller through onMatch. Patterns that share a view also share its element. Each route
 * ends in a wildcard, so a longer address still reaches its view, while onMatch gets the pattern
 * without that ending.
 */
import { type FunctionComponent, type ReactNode, useLayoutEffect } from 'react';
import { Route, Routes } from 'react-router';
import { AboutAppPage } from '../about/AboutAppPage';
import { DependenciesPage } from '../about/DependenciesPage';
import { NotFoundView } from './NotFoundView';
import { type ComponentName, OnDemand } from './OnDemand';
import { ViewFrame } from './ViewFrame';

const post = '/content/news/:type/:id';

/**
 * The key keeps the views apart: without it, React could reuse one OnDemand instance when the
 * address moves from one name to another.
 */
const onDemand = (name: ComponentName & `Routed${string}`) => (
  <OnDemand key={name} name={name} props={{}} frame={ViewFrame} />
);

/** The views by the beginning of their addresses; the first one that fits shows. */
const views: [paths: string[], view: ReactNode][] = [
  [['/about/app'], <AboutAppPage key="app" />],
  [['/about/dependencies'], <DependenciesPage key="dependencies" />],
  [['/content/page/:id'], onDemand('RoutedStaticPage')],
  [
    ['/content/news/channel/:id/:type/:offset', '/content/news/archive/:id/:type/:offset'],
    onDemand('RoutedArchive'),
  ],
  [[`${post}/comments/:commentId`, `${post}/comments`, post], onDemand('RoutedPost')],
  [['/content/news/:id'], onDemand('RoutedNewsPage')],
  [['/content/:pluginId/:menuItemId'], onDemand('RoutedPluginPage')],
  [[''], <NotFoundView key="404" />],
];

interface MatchProps {
  path: string;
  onMatch: (path: string) => void;
  children: ReactNode;
}

function Match({ path, onMatch, children }: MatchProps) {
  // Depends on the identity of onMatch, so a caller that passes a new function on each render is
  // told again each time. For /content/news/post/42/comments/8 it gets
  // /content/news/:type/:id/comments/:commentId, not the address.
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

/**
 * Type declarations only; the components themselves must be registered under the same names that
 * the table passes to onDemand.
 */
declare module '../../core/registry/modules' {
  interface RegistryModules {
    RoutedArchive: FunctionComponent;
    RoutedNewsPage: FunctionComponent;
    RoutedPluginPage: FunctionComponent;
    RoutedPost: FunctionComponent;
    RoutedStaticPage: FunctionComponent;
  }
}
