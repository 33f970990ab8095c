import type { Plugin } from './Plugin';

const toolbar = '.tox-editor-header';

/** Leads from the text into its toolbar with Shift+Tab, and back with Escape. */
export const toolbarKeys: Plugin = ({ editor }) => {
  editor.on('init', () => {
    const container = editor.getContainer();
    // Tables and lists have taken the key by now, where they have a use for it.
    editor.on('keydown', (event) => {
      const isInWidget = editor.getDoc().activeElement !== editor.getBody();
      if (event.key !== 'Tab' || !event.shiftKey || event.isDefaultPrevented() || isInWidget) return;
      const button = container.querySelector<HTMLElement>(`${toolbar} button:not([aria-disabled="true"])`);
      if (!button) return;
      event.preventDefault();
      button.focus();
    });
    container.addEventListener('keydown', (event) => {
      if (event.key !== 'Escape' || !(event.target as Element).closest(toolbar)) return;
      // The dialog around both stays.
      event.stopPropagation();
      editor.focus();
    });
  });
};
