import type { PageObject } from './PageObject';

type Hook = 'afterShow' | 'beforeClose' | 'afterClose' | 'dispose' | 'refresh';

/** Runs a page's own step. One that fails is reported, so that the page is still shown or closed to the end. */
export function callPage(page: Partial<PageObject>, hook: Hook): void {
  try {
    page[hook]?.();
  } catch (error) {
    console.error(`The page "${page.id}" failed in ${hook}`, error);
  }
}
