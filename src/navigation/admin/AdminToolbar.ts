import { zarn } from '../../core/registry/zarn';

const bar = document.createElement('div');
bar.className = 'admin-toolbar';
bar.setAttribute('role', 'toolbar');

/** The toolbar that a page of the admin area brings along. */
export const AdminToolbar = {
  show(content: HTMLElement): void {
    bar.replaceChildren(content);
    document.body.append(bar);
  },

  hide(): void {
    bar.remove();
    bar.replaceChildren();
  },
};

declare module '../../core/registry/modules' {
  interface RegistryModules {
    AdminToolbar: typeof AdminToolbar;
  }
}
zarn.setModule('AdminToolbar', AdminToolbar);
