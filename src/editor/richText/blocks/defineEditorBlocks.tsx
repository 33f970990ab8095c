import type { BlockDefinition, BlockWindow } from '../../../content/blocks/BlockDefinition';
import { contentBlockCatalog } from '../../../content/blocks/ContentBlockRegistry';
import { endRoot, renderInto } from '../../../core/dom/componentRoots';
import { ClientThemeProvider } from '../../../toolkit/theme/ClientThemeProvider';
import { createBlockMenu } from './createBlockMenu';
import { type ReaderBlock, renderInEditor } from './renderInEditor';

/**
 * Makes a block show in the editor's frame what readers will see. The element keeps the form in which it is stored: its
 * view stands beside that, in an element which the engine leaves out of all that it reads.
 */
function defineEditorBlock(win: BlockWindow, definition: BlockDefinition, onDraw: () => void): void {
  const Reader = definition.factory(win) as unknown as new () => ReaderBlock;
  class EditorBlock extends Reader {
    private view?: HTMLElement;
    private isOutdated = false;

    connectedCallback(): void {
      // Copies that the engine makes for itself, such as those that are dragged, have a view already.
      if (!this.closest('[data-mce-bogus="all"]')) queueMicrotask(() => this.draw());
    }

    disconnectedCallback(): void {
      this.clear();
    }

    /** Dialogs change several settings at once. */
    attributeChangedCallback(): void {
      if (!this.view || this.isOutdated) return;
      this.isOutdated = true;
      queueMicrotask(() => {
        this.isOutdated = false;
        this.draw();
      });
    }

    private draw(): void {
      this.clear();
      if (!this.isConnected) return;
      const view = win.document.createElement('div');
      this.view = view;
      view.className = 'block-view';
      view.setAttribute('data-mce-bogus', 'all');
      view.setAttribute('contenteditable', 'false');
      this.append(view);
      const content = view.appendChild(win.document.createElement('div'));
      this.renderBlockInEditor?.(content);
      if (!content.hasChildNodes()) {
        renderInto(
          content,
          <ClientThemeProvider forceClientTheme>{renderInEditor(this, definition)}</ClientThemeProvider>,
        );
      }
      void createBlockMenu(this, definition).then((menu) => {
        if (menu) view.append(menu);
        onDraw();
      });
    }

    private clear(): void {
      const { view } = this;
      this.view = undefined;
      for (const former of this.querySelectorAll(':scope > .block-view')) former.remove();
      const content = view?.firstElementChild as HTMLElement | null | undefined;
      if (!content) return;
      this.unmountBlock?.(content);
      // The framework may be drawing another block at this moment.
      queueMicrotask(() => endRoot(content));
    }
  }
  win.customElements.define(definition.name, EditorBlock, definition.options);
}

/**
 * Makes the blocks live in the editor's frame; those inside running text show what is stored. The function runs after each
 * drawing, which may need styles that the frame doesn't have.
 */
export function defineEditorBlocks(win: BlockWindow, onDraw: () => void): void {
  for (const definition of contentBlockCatalog.getBlocks()) {
    if (definition.blockLevel === 'inline' || win.customElements.get(definition.name)) continue;
    try {
      defineEditorBlock(win, definition, onDraw);
    } catch (error) {
      console.error(`The block "${definition.name}" stays as it is stored`, error);
    }
  }
}
