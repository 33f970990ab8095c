import { findNeighbour, findPiece } from '../text/places';
import type { Plugin } from './Plugin';

/** What an element's style sets, such as ["color", "color: red"]. */
const readStyle = ({ style }: HTMLElement): [name: string, setting: string][] =>
  [...style].map((name) => [name, `${name}: ${style.getPropertyValue(name)}`]);

/**
 * Browsers join marked lines when something comes in their place, and give the words behind it the looks of the line they
 * had. This takes these sizes and colours away, for nobody has chosen them.
 */
export const replaceMarked: Plugin = ({ editor }) => {
  /** What was set in the marked lines, while they are being joined. */
  let chosen: Set<string> | undefined;

  const findLine = (node: Node) => editor.dom.getParent<HTMLElement>(node, editor.dom.isBlock);
  const findStyled = (line: HTMLElement | null) => {
    const elements = line ? [line, ...line.querySelectorAll<HTMLElement>('[style]')] : [];
    return elements.filter((element) => !findPiece(element.parentNode));
  };

  const readMarkedLines = () => {
    const { startContainer, endContainer } = editor.selection.getRng();
    const lines = [findLine(startContainer), findLine(endContainer)];
    if (lines[0] === lines[1]) return undefined;
    const settings = lines.flatMap(findStyled).flatMap(readStyle);
    return new Set(settings.map(([, setting]) => setting));
  };

  const dropOtherStyles = () => {
    for (const element of findStyled(findLine(editor.selection.getStart()))) {
      for (const [name, setting] of readStyle(element))
        if (!chosen?.has(setting)) element.style.removeProperty(name);
      if (!element.style.length) element.removeAttribute('style');
      if (element.matches('span') && !element.attributes.length) editor.dom.remove(element, true);
    }
    chosen = undefined;
  };

  /** At the file or mention that the last line begins with, browsers would lose what is written. */
  const endsAtPiece = () => {
    const end = editor.selection.getRng().cloneRange();
    end.collapse(false);
    return findNeighbour(end, 'nextSibling') !== null;
  };

  // What an input method composes comes in steps, and must not change before the last one.
  editor.on('beforeinput compositionstart', (event) => {
    const { isComposing, inputType = 'insert' } = event as InputEvent;
    // Phones can also make marked words bold.
    if (isComposing) return;
    chosen = inputType.startsWith('insert') ? readMarkedLines() : undefined;
    if (chosen && event.type === 'beforeinput' && endsAtPiece()) editor.execCommand('Delete');
  });
  editor.on('BeforeExecCommand', ({ command }) => {
    if (command === 'mceInsertContent') chosen = readMarkedLines();
  });
  editor.on('input compositionend', (event) => {
    if (chosen && !(event as InputEvent).isComposing) dropOtherStyles();
  });
};
