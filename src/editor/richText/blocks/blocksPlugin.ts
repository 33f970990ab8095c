/*
 * Registers the block elements in the editor's frame and turns clicks there into operations on
 * blocks. A click passes from the menu button to its operation name, then to the block around it,
 * and last to the matching function. A double click goes straight to editing.
 */
import type { BlockWindow } from '../../../content/blocks/BlockDefinition';
import { contentBlockCatalog } from '../../../content/blocks/ContentBlockRegistry';
import { isBlockName } from '../../../core/dom/contentBlocks';
import type { Plugin } from '../plugins/Plugin';
import { confirmRemoval } from '../text/confirmRemoval';
import { findPiece } from '../text/places';
import { blockDialogs, setSetting } from './blockDialogs';
import { defineEditorBlocks } from './defineEditorBlocks';
import { editBlockSettings, hasSettings } from './editBlockSettings';

/** Shows blocks such as accordions as readers will see them, and lets people set them up. */
export const blocksPlugin: Plugin = ({ editor, text }) => {
  // Other pieces of the text, such as widgets, give undefined here, so the handlers below leave
  // them alone.
  const findBlock = (target: EventTarget | null) => {
    const piece = findPiece(target as Node);
    return piece && isBlockName(piece.localName) ? piece : undefined;
  };
  // May run repeatedly: names that the frame's registry already has are skipped, so a later call
  // adds just the new ones.
  const defineBlocks = () =>
    defineEditorBlocks(editor.getWin() as BlockWindow, text, () => editor.dispatch('WidgetDrawn'));
  const operations: Record<string, (block: HTMLElement) => unknown> = {
    // A dialog from the table comes first, then the general settings dialog. A block with neither
    // does nothing.
    edit: (block) => {
      // Scripts of other makers may have come since then.
      defineBlocks();
      const definition = contentBlockCatalog.getBlocks().find(({ name }) => name === block.localName);
      if (blockDialogs[block.localName]) return blockDialogs[block.localName](text, block);
      return definition && hasSettings(definition) && editBlockSettings(text, block, definition);
    },
    'toggle-card': (block) => {
      // Anything but "true" counts as off. Switching off removes the attribute, so "false" is
      // never stored by this.
      const isOnCard = block.getAttribute('on-card') === 'true';
      text.change(() => setSetting(block, 'on-card', isOnCard ? undefined : 'true'));
    },
    delete: (block) => confirmRemoval(text, block),
  };

  editor.on('PreInit', defineBlocks);
  editor.on('click', ({ target }) => {
    const operation = (target as Element)
      .closest('[data-operation-type]')
      ?.getAttribute('data-operation-type');
    const block = operation && findBlock(target);
    // Operation names that the table lacks are ignored.
    if (block) operations[operation]?.(block);
  });
  editor.on('dblclick', (event) => {
    const block = findBlock(event.target);
    if (!block) return;
    // Holds for every block, even one that has nothing to set up.
    event.preventDefault();
    operations.edit(block);
  });
};
