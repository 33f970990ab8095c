/*
 * Connects clicks in the text with the operations of the block they fall in. The operation's name
 * comes from the nearest marked element around the click, the block from the click's own target,
 * and both are needed. Editing relies wholly on the table of block dialogs.
 */
import type { BlockWindow } from '../../../content/blocks/BlockDefinition';
import { isBlockName } from '../../../core/dom/contentBlocks';
import { confirmRemoval } from '../plugins/confirmRemoval';
import type { Plugin } from '../plugins/Plugin';
import { findPiece } from '../text/places';
import { blockDialogs, setSetting } from './blockDialogs';
import { defineEditorBlocks } from './defineEditorBlocks';

/** Shows blocks such as accordions as readers will see them, and lets people set them up. */
export const contentBlocks: Plugin = ({ editor, text }) => {
  const findBlock = (target: EventTarget | null) => {
    const piece = findPiece(target as Node);
    return piece && isBlockName(piece.localName) ? piece : undefined;
  };
  const operations: Record<string, (block: HTMLElement) => unknown> = {
    // A block without an entry in the table has no dialog, and the call does nothing.
    edit: (block) => blockDialogs[block.localName]?.(text, block),
    'toggle-card': (block) => {
      // A missing attribute reads as off, so the first use sets "true" and the next one takes the
      // attribute away.
      const isOnCard = block.getAttribute('on-card') === 'true';
      text.change(() => setSetting(block, 'on-card', isOnCard ? undefined : 'true'));
    },
    delete: (block) => confirmRemoval(text, block),
  };

  editor.on('PreInit', () => defineEditorBlocks(editor.getWin() as BlockWindow));
  editor.on('click', ({ target }) => {
    const operation = (target as Element)
      .closest('[data-operation-type]')
      ?.getAttribute('data-operation-type');
    const block = operation && findBlock(target);
    if (block) operations[operation]?.(block);
  });
  editor.on('dblclick', (event) => {
    const block = findBlock(event.target);
    // Blocks without a dialog keep the browser's usual double click.
    if (!block || !blockDialogs[block.localName]) return;
    event.preventDefault();
    operations.edit(block);
  });
};
