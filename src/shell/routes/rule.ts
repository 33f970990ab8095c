import type { LoadPage, NavigationData, PageObject } from '../../core/navigation/PageObject';
import type { PathValues } from './pathPattern';

/** A navigation for which a page is sought. */
export interface RouteRequest {
  /** The path with its leading slash. */
  path: string;
  /** The same, with the word "overlay" at its end if it asks for one. */
  askedPath: string;
  data: NavigationData | null | undefined;
}

/** One line of the route table: which page shows the paths that fit, with which data, under which address. */
export interface PageRule {
  path: string;
  /** What has to hold besides. */
  when?(values: PathValues, request: RouteRequest): boolean | Promise<boolean>;
  /** Name of the page's module. */
  page: string;
  /** A page object that was kept from an earlier visit, or is open and goes on. */
  kept?(values: PathValues, request: RouteRequest): PageObject | null | undefined | false;
  /** What the page's class is made with. */
  makeWith?(data: NavigationData, values: PathValues): unknown[];
  /** Runs before the page is loaded. */
  before?(request: RouteRequest): void;
  /** Route data for the page; by default the named segments. */
  data?(values: PathValues, request: RouteRequest): NavigationData;
  /** The address shown, filled from what the rule adds to the route data and the named segments; by default its path. */
  address?: string | null | ((added: NavigationData, values: PathValues) => string);
}

/** A line of the route table that acts in place of showing a page. */
interface ActionRule extends Pick<PageRule, 'path' | 'when'> {
  act(values: PathValues, request: RouteRequest, load: LoadPage): unknown;
}

export type Rule = PageRule | ActionRule;

/** The page that shows the newer content pages, each under an address of its own inside it. */
export const routedPage: Pick<PageRule, 'page' | 'makeWith' | 'address'> = {
  page: 'RoutedPage',
  makeWith: (data) => [data.url, data],
  address: (data) => String(data.url),
};
