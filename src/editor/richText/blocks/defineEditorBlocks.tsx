import type { BlockDefinition, BlockWindow } from '../../../content/blocks/BlockDefinition';
import { contentBlockCatalog } from '../../../content/blocks/ContentBlockRegistry';
import { endRoot, renderInto } from '../../../core/dom/componentRoots';
import { ClientThemeProvider } from '../../../toolkit/theme/ClientThemeProvider';
import type { EditedText } from '../text/EditedText';
import { createBlockMenu } from './createBlockMenu';
import { type ReaderBlock, renderInEditor } from './renderInEditor';

/**
 * Makes a block show in the editor's frame what readers will see. The element keeps the form in which it is stored: its
 * view stands beside that, in an element which the engine leaves out of all that it reads.
 */
function defineEditorBlock(
  win: BlockWindow,
  definition: BlockDefinition,
  text: EditedText,
  onDraw: () => void,
): void {
  const Reader = definition.factory(win) as unknown as new () => ReaderBlock;
  /** Its own fields are hidden from the classes of other makers, which may have some of the same names. */
  class EditorBlock extends Reader {
    readonly editedText = text;
    #view?: HTMLElement;
    #isOutdated = false;

    connectedCallback(): void {
      // Copies that the engine makes for itself, such as those that are dragged, have a view already.
      if (!this.closest('[data-mce-bogus="all"]')) queueMicrotask(() => this.#draw());
    }

    disconnectedCallback(): void {
      this.#clear();
    }

    /** Dialogs change several settings at once, and a block may note something in an attribute while it is drawn. */
    attributeChangedCallback(): void {
      if (!this.#view || this.#isOutdated) return;
      this.#isOutdated = true;
      queueMicrotask(() => {
        try {
          this.#draw();
        } finally {
          this.#isOutdated = false;
        }
      });
    }

    #draw(): void {
      this.#clear();
      if (!this.isConnected) return;
      const createBox = (parent: Element) => parent.appendChild(win.document.createElement('div'));
      const view = createBox(this);
      this.#view = view;
      view.className = 'block-view';
      view.setAttribute('data-mce-bogus', 'all');
      view.setAttribute('contenteditable', 'false');
      // What another maker draws, perhaps a moment later, takes the place of what the editor shows.
      const drawn = createBox(view);
      drawn.className = 'drawn-block';
      renderInto(
        createBox(view),
        <ClientThemeProvider forceClientTheme>{renderInEditor(this, definition)}</ClientThemeProvider>,
      );
      void createBlockMenu(this, definition).then((menu) => {
        if (menu) view.append(menu);
        onDraw();
      });
      this.renderBlockInEditor?.(drawn);
    }

    #clear(): void {
      const view = this.#view;
      this.#view = undefined;
      for (const former of this.querySelectorAll(':scope > .block-view')) former.remove();
      if (!view) return;
      const [drawn, content] = view.children as HTMLCollectionOf<HTMLElement>;
      this.unmountBlock?.(drawn);
      // The framework may be drawing another block at this moment.
      queueMicrotask(() => endRoot(content));
    }
  }
  win.customElements.define(definition.name, EditorBlock, definition.options);
}

/**
 * Makes the blocks live in the editor's frame, but mentions, which are words of their text. The function runs after each
 * drawing, which may need styles that the frame doesn't have.
 */
export function defineEditorBlocks(win: BlockWindow, text: EditedText, onDraw: () => void): void {
  for (const definition of contentBlockCatalog.getBlocks()) {
    if (definition.name === 'mention-block' || win.customElements.get(definition.name)) continue;
    try {
      defineEditorBlock(win, definition, text, onDraw);
    } catch (error) {
      console.error(`The block "${definition.name}" stays as it is stored`, error);
    }
  }
}
