import { i18n } from '../../../core/texts/i18n';
import { findPiece } from '../text/places';
import type { Plugin } from './Plugin';

const selector = '[data-helper-paragraph]';
/** Blocks between which the caret can't be put. */
const protectedBlocks = '[contenteditable="false"], table, blockquote, hr';

const isBogus = (element: Element) =>
  element.hasAttribute('data-mce-bogus') || element.getAttribute('data-mce-type') === 'bookmark';

/** What stands beside a block, apart from what the engine has put there. */
function findNeighbour(block: Element, side: 'previousElementSibling' | 'nextElementSibling') {
  let neighbour = block[side];
  while (neighbour && !neighbour.matches(selector) && isBogus(neighbour)) neighbour = neighbour[side];
  return neighbour;
}

/** Offers a place for text before, between and after blocks that the caret can't reach otherwise. It is never stored. */
export const helperParagraphs: Plugin = ({ editor, text }) => {
  const isProtected = (element: Element) =>
    element.matches(protectedBlocks) && Boolean(editor.schema.getBlockElements()[element.nodeName]);
  const needsHelper = (neighbour: Element | null) =>
    !neighbour || (!neighbour.matches(selector) && isProtected(neighbour));

  const createHelper = () => {
    const helper = editor.getDoc().createElement('div');
    helper.setAttribute('data-helper-paragraph', '');
    helper.setAttribute('data-mce-bogus', 'all');
    helper.setAttribute('contenteditable', 'false');
    helper.innerHTML =
      '<hr><div><span class="corvane-icon" aria-hidden="true">+</span><span class="label"></span></div><hr>';
    const label = helper.querySelector('.label') as Element;
    label.textContent = i18n.get('editor.field.rich-text.plugin.helper-paragraphs.add');
    return helper;
  };

  editor.on('SetContent Undo Redo change WidgetDrawn', () => {
    const body = editor.getBody();
    for (const helper of body.querySelectorAll(selector)) helper.remove();
    for (const block of body.querySelectorAll(protectedBlocks)) {
      if (!block.closest('[data-mce-bogus]') && isProtected(block) && !findPiece(block.parentElement)) {
        if (needsHelper(findNeighbour(block, 'previousElementSibling'))) block.before(createHelper());
        if (needsHelper(findNeighbour(block, 'nextElementSibling'))) block.after(createHelper());
      }
    }
  });
  editor.on('click', (event) => {
    const helper = (event.target as Element).closest(selector);
    if (!helper) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    const line = editor.dom.create('p', {}, '<br data-mce-bogus="1">');
    text.change(() => {
      helper.replaceWith(line);
      editor.selection.setCursorLocation(line, 0);
    });
    editor.focus();
  });
};
