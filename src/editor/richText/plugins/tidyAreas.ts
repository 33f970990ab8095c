import type { Plugin } from './Plugin';

const loose =
  ':not(p, h1, h2, h3, h4, h5, h6, ul, ol, dl, table, blockquote, pre, hr, div, figure, style, [contenteditable])';

/** Titles are a line of their own; everything else that can be written in has paragraphs. */
export const hasParagraphs = (area: Element) =>
  !area.matches('body, [data-title], [data-panel-title], [data-heading]');

/**
 * Gives the texts inside widgets paragraphs, as the text around them has: the engine knows them only there, and an empty
 * text would have no place for the caret.
 */
export const tidyAreas: Plugin = ({ editor, text }) => {
  const isLoose = (node: Node) =>
    node.nodeType === Node.TEXT_NODE
      ? Boolean(node.textContent?.trim())
      : node.nodeType === Node.ELEMENT_NODE &&
        (node as Element).matches(`${loose}:not([data-mce-bogus="all"], [data-mce-type], #mce_marker)`) &&
        !editor.schema.getBlockElements()[node.nodeName];

  const tidy = (area: Element | null | undefined) => {
    if (!area || !hasParagraphs(area)) return;
    const isEmpty = area.innerHTML === '' || area.innerHTML === '<br>';
    if (!isEmpty && ![...area.childNodes].some(isLoose)) return;
    const bookmark = editor.selection.getBookmark(2, true);
    text.changeSilently(() => {
      if (isEmpty) area.innerHTML = '<p><br data-mce-bogus="1"></p>';
      let paragraph: Element | undefined;
      for (const node of isEmpty ? [] : [...area.childNodes]) {
        if (!isLoose(node)) paragraph = undefined;
        else {
          paragraph ??= area.insertBefore(editor.dom.create('p'), node);
          paragraph.append(node);
        }
      }
    });
    if (!isEmpty) editor.selection.moveToBookmark(bookmark);
  };
  const findArea = (node: EventTarget | null) => (node as Element).closest?.('[contenteditable="true"]');

  // When a text in a widget takes the focus, the engine puts the caret back to where it was. So it goes there before.
  editor.on('mousedown', ({ target, clientX, clientY }) => {
    const area = findArea(target);
    const hasFocus = area === editor.getDoc().activeElement;
    if (!area || area === editor.getBody() || hasFocus) return;
    // Before the caret is there: the engine mixes it up with a piece that is selected.
    tidy(area);
    editor.selection.placeCaretAt(clientX, clientY);
  });
  editor.on('keydown', (event) => {
    const area = findArea(editor.selection.getNode());
    if (event.key !== 'Enter' || event.shiftKey || !area || area === editor.getBody() || hasParagraphs(area))
      return;
    event.preventDefault();
    const below = area.nextElementSibling;
    if (!below?.matches('[contenteditable="true"]')) return;
    tidy(below);
    editor.selection.setCursorLocation(below.firstElementChild ?? below, 0);
  });
  editor.on('focusin focusout', ({ target }) => tidy(findArea(target)));
  editor.on('ExecCommand', () => tidy(findArea(editor.selection.getNode())));
};
