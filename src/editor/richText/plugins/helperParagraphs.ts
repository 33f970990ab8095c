import { i18n } from '../../../core/texts/i18n';
import { findPiece, PLACE } from '../text/places';
import type { Plugin } from './Plugin';

const selector = '[data-helper-paragraph]';
/** Blocks between which the caret can't be put. */
const protectedBlocks = '[contenteditable="false"], table, blockquote, hr';

const isBogus = (element: Element) =>
  element.matches(`[data-mce-bogus], [${PLACE}]`) || element.getAttribute('data-mce-type') === 'bookmark';

/** Offers a place for text before, between and after blocks that the caret can't reach otherwise. It is never stored. */
export const helperParagraphs: Plugin = ({ editor, text }) => {
  const isProtected = (element: Element) =>
    element.matches(protectedBlocks) && Boolean(editor.schema.getBlockElements()[element.nodeName]);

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

  /** The helper on a side of a block, which is made if it is missing; none where text can be written there anyway. */
  const provideHelper = (block: Element, side: 'previousElementSibling' | 'nextElementSibling') => {
    let helper: Element | undefined;
    let neighbour = block[side];
    // What the engine has put there doesn't count.
    while (neighbour && isBogus(neighbour)) {
      if (neighbour.matches(selector)) helper = neighbour;
      neighbour = neighbour[side];
    }
    if (neighbour && !isProtected(neighbour)) return undefined;
    if (!helper) {
      helper = createHelper();
      if (side === 'nextElementSibling') block.after(helper);
      else block.before(helper);
    }
    return helper;
  };

  // Those that still fit stay: one of them may just be clicked.
  editor.on('SetContent Undo Redo change WidgetDrawn', () => {
    const body = editor.getBody();
    const needed = new Set<Element | undefined>();
    for (const block of body.querySelectorAll(protectedBlocks)) {
      if (
        block.closest(`[data-mce-bogus], [${PLACE}]`) ||
        !isProtected(block) ||
        findPiece(block.parentElement)
      )
        continue;
      needed.add(provideHelper(block, 'previousElementSibling'));
      needed.add(provideHelper(block, 'nextElementSibling'));
    }
    for (const helper of body.querySelectorAll(selector)) if (!needed.has(helper)) helper.remove();
  });
  // With the press: the caret beside a widget then goes, and what is below moves, so that a click would miss it.
  editor.on(
    'mousedown',
    (event) => {
      const helper = (event.target as Element).closest(selector);
      if (!helper || event.button !== 0) return;
      event.preventDefault();
      event.stopImmediatePropagation();
      const line = editor.dom.create('p', {}, '<br data-mce-bogus="1">');
      text.change(() => {
        helper.replaceWith(line);
        editor.selection.setCursorLocation(line, 0);
      });
      editor.focus();
    },
    true,
  );
};
