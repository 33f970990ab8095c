import type { NavigationData, PageObject } from './PageObject';

/** Shows a page under its address; called without a page it only ends the navigation. */
export type LoadPage = (page?: PageObject, data?: NavigationData | null, address?: string) => unknown;

/** The route table: finds the page of an in-app path and hands it over. */
export type Router = (path: string, load: LoadPage, data?: NavigationData | null) => unknown;
