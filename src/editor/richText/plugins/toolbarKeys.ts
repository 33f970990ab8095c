import { element } from '../../../core/dom/element';
import { vel } from '../../../core/root/vel';
import { i18n } from '../../../core/texts/i18n';
import { findFocusable } from '../../../toolkit/buttons/trapTabFocus';
import type { Plugin } from './Plugin';

const toolbar = '.tox-editor-header';

/** Focuses what stands before an element on the page. */
function focusBefore(element: Element): void {
  const isBefore = (other: Element) =>
    other.compareDocumentPosition(element) === Node.DOCUMENT_POSITION_FOLLOWING;
  findFocusable(document.body).filter(isBefore).at(-1)?.focus();
}

/** Lets the Tab key that is being pressed go past the links and players of widgets, which only readers use. */
function skipWidgets(text: HTMLElement): void {
  const passed = findFocusable(text).map((element) => [element, element.getAttribute('tabindex')] as const);
  for (const [element] of passed) element.setAttribute('tabindex', '-1');
  setTimeout(() => {
    for (const [element, index] of passed) {
      if (index === null) element.removeAttribute('tabindex');
      else element.setAttribute('tabindex', index);
    }
  });
}

/** Leads from the text into its toolbar with Shift+Tab, and back with Escape; Tab alone goes on to what follows. */
export const toolbarKeys: Plugin = ({ editor }) => {
  editor.on('init', () => {
    const container = editor.getContainer();
    if (editor.options.get('toolbar') && !vel.mobile) {
      const text = i18n.get('editor.field.rich-text.toolbar-hint');
      // The field's name says the same.
      container.append(element('div', 'toolbar-hint', [text], { 'aria-hidden': 'true' }));
    }
    // A dialog keeps the keyboard inside, and must know from where Tab goes on. The frame hides that from it.
    const tell = (event: Event) => editor.iframeElement?.dispatchEvent(event);
    editor.on('focus', () => tell(new FocusEvent('focusin', { bubbles: true })));
    editor.on('keydown', ({ key, shiftKey }) => {
      if (key === 'Tab' && !shiftKey) tell(new KeyboardEvent('keydown', { key, bubbles: true }));
    });
    editor.getBody().addEventListener('focusin', ({ target, relatedTarget }) => {
      const element = target as HTMLElement;
      const comesByKeyboard = !relatedTarget && element.matches(':focus-visible');
      if (comesByKeyboard && element !== editor.getBody()) editor.focus();
    });
    // Tables and lists have taken the key by now, where they have a use for it.
    editor.on('keydown', (event) => {
      if (event.key === 'Tab' && !event.isDefaultPrevented()) skipWidgets(editor.getBody());
      const isInWidget = editor.getDoc().activeElement !== editor.getBody();
      if (event.key !== 'Tab' || !event.shiftKey || event.isDefaultPrevented() || isInWidget) return;
      const button = container.querySelector<HTMLElement>(`${toolbar} button:not([aria-disabled="true"])`);
      if (!button) return;
      event.preventDefault();
      button.focus();
    });
    // The engine leads from group to group and ends at the first and at the last one.
    const leaveToolbar = (event: KeyboardEvent) => {
      const isShown = (group: HTMLElement) => group.offsetParent !== null;
      const groups = [...container.querySelectorAll<HTMLElement>('.tox-toolbar__group')].filter(isShown);
      const lastOnTheWay = event.shiftKey ? groups[0] : groups.at(-1);
      if (event.key !== 'Tab' || !lastOnTheWay?.contains(event.target as Element)) return;
      event.preventDefault();
      event.stopPropagation();
      if (event.shiftKey) focusBefore(container);
      else editor.focus();
    };
    container.addEventListener('keydown', leaveToolbar, true);
    container.addEventListener('keydown', (event) => {
      if (event.key !== 'Escape' || !(event.target as Element).closest(toolbar)) return;
      // The dialog around both stays.
      event.stopPropagation();
      editor.focus();
    });
  });
};
