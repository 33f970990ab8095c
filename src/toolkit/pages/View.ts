import { zarn } from '../../core/registry/zarn';
import { ClassicPage } from './ClassicPage';

/** Makes hand-built pages of plain objects, for separately built bundles; our own pages extend `ClassicPage`. */
export const View = {
  /** Gives the page every method of the base that it doesn't have itself. */
  extend<Page extends object>(page: Page): Page & Omit<ClassicPage, keyof Page> {
    const members = Object.getOwnPropertyDescriptors(ClassicPage.prototype);
    for (const [name, member] of Object.entries(members)) {
      // Whoever copies the page copies these, too, which a class hides from copying.
      if (!(name in page)) Object.defineProperty(page, name, { ...member, enumerable: true });
    }
    return page as Page & Omit<ClassicPage, keyof Page>;
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.template.View': typeof View;
  }
}
zarn.deploy('corvane.template.View', () => View);
