import { contentBlockCatalog } from '../../../content/blocks/ContentBlockRegistry';
import { PROTECTED_CLASS } from '../../../content/widgets/editor/editorAttributes';

/** On elements that have got their `contenteditable` here and are stored without it. */
const MARK = 'data-protection';

const getBlockSelector = () =>
  contentBlockCatalog
    .getBlocks()
    .map(({ name }) => name)
    .join();

function setEditable(elements: Iterable<Element>, isEditable: boolean): void {
  for (const element of elements) {
    if (element.hasAttribute('contenteditable')) continue;
    element.setAttribute('contenteditable', String(isEditable));
    element.setAttribute(MARK, '');
  }
}

/** Pieces that older texts hold without the engine's class. */
const olderPieces = '.picture-gallery, a.attachment, div.video[data-html]';

/** Makes each widget, gallery and block one piece, in which people can write only where it has a text of its own. */
export function protect(root: ParentNode): void {
  setEditable(root.querySelectorAll(`.${PROTECTED_CLASS}, ${olderPieces}, ${getBlockSelector()}`), false);
  setEditable(root.querySelectorAll('.mceEditable, accordion-block :is([data-title], [data-content])'), true);
}

/** Takes away what `protect` has added. */
export function unprotect(root: ParentNode): void {
  for (const element of root.querySelectorAll(`[${MARK}]`)) {
    element.removeAttribute('contenteditable');
    element.removeAttribute(MARK);
  }
}
