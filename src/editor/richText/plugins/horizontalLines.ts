import { findPiece, readWordsBeside } from '../text/places';
import { goToLineBehind } from '../text/spareLines';
import type { Plugin } from './Plugin';

const COMMAND = 'InsertHorizontalRule';

/** Leads from a new horizontal line to what comes below it: the engine would go on in the next text, such as another column. */
export const horizontalLines: Plugin = ({ editor }) => {
  let former: Element[] = [];
  let isAtEnd = false;
  editor.on('BeforeExecCommand', ({ command }) => {
    if (command !== COMMAND) return;
    former = editor.dom.select('hr');
    isAtEnd = !readWordsBeside(editor).after;
  });
  editor.on('ExecCommand', ({ command }) => {
    if (command !== COMMAND || !isAtEnd) return;
    const line = editor.dom.select('hr').find((element) => !former.includes(element) && !findPiece(element));
    if (line) goToLineBehind(editor, line);
  });
};
