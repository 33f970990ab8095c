import { zarn } from '../../core/registry/zarn';

const bar = document.createElement('header');
const sidebarPlace = document.createElement('div');
const pagePlace = document.createElement('div');
bar.className = 'admin-page-header';
sidebarPlace.className = 'admin-sidebar-header';
pagePlace.className = 'admin-page-title';
bar.append(sidebarPlace, pagePlace);
document.body.prepend(bar);

/** The bar above the admin area: a heading for the sidebar and the header or title of the page. */
export const AdminPageHeader = {
  /** Shows the page's header element, or its title. */
  setPageHeader: (header?: HTMLElement | string) => pagePlace.replaceChildren(header ?? ''),

  /** Shows a heading above the sidebar, or takes it away. */
  setSidebarHeader: (header?: HTMLElement | string) => sidebarPlace.replaceChildren(header ?? ''),
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    AdminPageHeader: typeof AdminPageHeader;
  }
}
zarn.setModule('AdminPageHeader', AdminPageHeader);
