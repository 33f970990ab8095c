import type { NavigationData, PageObject } from '../../core/navigation/PageObject';

/** Shows a page under its address; without arguments it only ends the navigation. */
export type LoadPage = (page?: PageObject, data?: NavigationData | null, address?: string) => unknown;

/** Finds the page that an in-app path shows, loads it and hands it over. */
export async function applyNavigationRules(
  _path: string,
  _load: LoadPage,
  _data?: NavigationData | null,
): Promise<void> {
  throw new Error('The route table is not built yet');
}
