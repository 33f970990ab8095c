import type { Plugin } from './Plugin';

const BLANK = '\uFEFF';
/** The engine's note that the next words are bold or the like, an element around the caret. */
const NOTE = '#_mce_caret';

const isBlank = (words?: string | null) => !words?.replaceAll(BLANK, '');

/** Lets what is written after a line break stand behind it, and look as it was to look. */
export const lineBreaks: Plugin = ({ editor }) => {
  const goInto = (element: Element, offset: number) => {
    const place = element.appendChild(editor.getDoc().createTextNode(BLANK));
    editor.selection.setCursorLocation(place, offset);
  };

  /** Leads from the end of a link to the words behind it: the engine would put a second break before them. */
  const leaveLink = () => {
    const link = editor.selection.getNode().closest('a[href]');
    const behind = link?.nextSibling;
    if (!link || behind?.nodeType !== Node.TEXT_NODE || isBlank(behind.textContent)) return;
    const rest = editor.selection.getRng().cloneRange();
    rest.setEnd(link, link.childNodes.length);
    if (isBlank(rest.toString())) editor.selection.setCursorLocation(behind, 0);
  };

  editor.on('beforeinput', (event) => {
    if (event.inputType !== 'insertLineBreak') return;
    leaveLink();
    const note = editor.selection.getNode().closest(NOTE);
    if (!note || !isBlank(note.textContent)) return;
    // The engine would put the break into the note, and the words before it.
    event.preventDefault();
    note.before(editor.dom.create('br'));
    if (!note.nextSibling) note.after(editor.dom.create('br'));
  });

  editor.on('input', ({ inputType }) => {
    const { startContainer, startOffset } = editor.selection.getRng();
    const parent = startContainer as Element;
    if (inputType === 'insertLineBreak') {
      // At the end of bold words within a line, browsers write before the break; at that of a named place, behind it.
      const isBehindAll = startOffset > 0 && startOffset === parent.childNodes.length;
      if (isBehindAll && !editor.dom.isBlock(parent) && !parent.matches('a')) goInto(parent, 0);
    } else if (inputType === 'insertParagraph') {
      // With a note that was left behind, the engine would take the empty lines of an empty text away.
      const [note] = editor.dom.select(NOTE);
      if (!note || !isBlank(note.textContent) || note.contains(parent)) return;
      note.remove();
      const line = editor.dom.getParent(parent, editor.dom.isBlock);
      if (!line || editor.dom.isEmpty(line)) return;
      line.prepend(note);
      const [innermost = note] = [...note.querySelectorAll('*')].reverse();
      innermost.replaceChildren();
      goInto(innermost, 1);
    }
  });
};
