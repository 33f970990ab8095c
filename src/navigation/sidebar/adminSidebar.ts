/*
 * Keeps one column before the page container, which admin pages fill through show and empty
 * through hide. Loading the module creates the column and registers it for lookup by name. In
 * between, each navigation moves the mark to the entry of the current page. With the minimal UI
 * there is no element, and the methods do nothing.
 */
import { domUtil } from '../../core/dom/domUtil';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import type { PageObject } from '../../core/navigation/PageObject';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { opensElsewhere } from '../../toolkit/links/opensElsewhere';

/** Pages whose entry goes by another name. */
const entryNames: Record<string, string | undefined> = {
  'users-group': 'users-groups',
  styling: 'theme',
  'legal-editor': 'legal',
};

/** The column beside the pages of the admin area, which the pages fill. */
class AdminSidebar {
  readonly id = 'sidebar';
  /** Admin pages inside the phone app stand alone. */
  private readonly widget = vel.minimalUI ? null : domUtil.createEl('div', null, null, { id: 'sidebar' });

  constructor() {
    const { widget } = this;
    if (!widget) return;
    navigationMgr.pageContainer.before(widget);
    // Listening on the column covers the links of whatever content is shown later.
    domUtil.on<MouseEvent>(widget, 'click', 'a[href]', (event, entry) => {
      if (opensElsewhere(event)) return;
      event.preventDefault();
      navigationMgr.goTo(entry.getAttribute('href') as string);
    });
    navigationMgr.on('onNavigate', ({ page }) => this.select(page));
  }

  show(header: HTMLElement | string | undefined, content: HTMLElement): void {
    if (!this.widget) return;
    // Adds to what is already there; only hide empties the column.
    this.widget.append(content);
    this.widget.style.display = 'block';
    navigationMgr.docRootEl.classList.add('with-sidebar');
    zarn.find('AdminPageHeader')?.setSidebarHeader(header);
    // Comes after the content has been added, since select passes over an empty column.
    this.select(navigationMgr.page);
  }

  hide(): void {
    if (!this.widget) return;
    this.widget.replaceChildren();
    // An empty value drops the inline style, so the stylesheet decides again.
    this.widget.style.display = '';
    navigationMgr.docRootEl.classList.remove('with-sidebar');
    zarn.find('AdminPageHeader')?.setSidebarHeader();
  }

  private select(page?: PageObject): void {
    // The page 'plugin-news' leaves the mark where it was.
    if (!this.widget?.hasChildNodes() || !page || page.id === 'plugin-news') return;
    // The page 'styling' marks the entry whose data-page-id is 'theme'; an id that isn't in the
    // table is used as it stands.
    const name = entryNames[page.id] ?? page.id;
    for (const entry of this.widget.querySelectorAll<HTMLElement>('[data-page-id]')) {
      // Sets the class on matching entries and takes it from the others in the same pass.
      entry.classList.toggle('selected', entry.dataset.pageId === name);
    }
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'vel.ui.nav.sidebar': AdminSidebar;
  }
}
const adminSidebar = new AdminSidebar();
zarn.setModule('vel.ui.nav.sidebar', adminSidebar);
export default adminSidebar;
