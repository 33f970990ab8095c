import type { PageObject } from '../../core/navigation/PageObject';
import type { ModuleName } from '../../core/registry/modules';
import { ModuleMissingError, zarn } from '../../core/registry/zarn';

export interface PageClass {
  new (...options: unknown[]): PageObject;
}

/** Loads a page's module: one page object for every visit, or a class of which each visit makes its own. */
export async function loadPageModule(name: string): Promise<PageObject | PageClass> {
  try {
    return (await zarn.load(name as ModuleName)) as PageObject | PageClass;
  } catch (error) {
    if (error instanceof ModuleMissingError) return zarn.load('MissingPage');
    throw error;
  }
}
