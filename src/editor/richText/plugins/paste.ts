import { encodeHTML } from '../../../core/dom/htmlText';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { sanitizeFlat } from '../../../core/dom/sanitize';
import { EditorContentType } from '../../form/EditorContentType';
import { isEmptyLine, leavePiece } from '../text/places';
import type { Plugin } from './Plugin';

/** Takes from what is pasted all that the text can't keep. */
export const paste: Plugin = ({ editor, options }) => {
  let line: HTMLElement | undefined;

  editor.on('PastePreProcess', (event) => {
    if (options.contentMode === EditorContentType.Comment)
      event.content = encodeHTML(sanitizeFlat(event.content));
    const pasted = parseMarkup(event.content);
    const pictures = pasted.querySelectorAll('img[src^="data:" i], img[src^="blob:" i]');
    if (pictures.length) {
      // Nobody else could load them.
      for (const picture of pictures) picture.remove();
      event.content = pasted.innerHTML;
    }
    // It comes after a selected widget, not in its place.
    line = leavePiece(editor);
  });
  editor.on('SetContent', ({ paste: isPaste }) => {
    if (isPaste && line?.isConnected && isEmptyLine(line)) line.remove();
    line = undefined;
  });
};
