import { encodeHTML } from '../../../core/dom/htmlText';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { sanitizeFlat } from '../../../core/dom/sanitize';
import { EditorContentType } from '../../form/EditorContentType';
import { isEmptyLine, leavePiece } from '../text/places';
import { adoptMarkup } from './adoptMarkup';
import type { Plugin } from './Plugin';

/** Takes from what is pasted all that the text can't keep. */
export const paste: Plugin = ({ editor, options }) => {
  let line: HTMLElement | undefined;

  const clean = (event: { content: string; internal: boolean }) => {
    if (options.contentMode === EditorContentType.Comment)
      event.content = encodeHTML(sanitizeFlat(event.content));
    const pasted = event.internal ? parseMarkup(event.content) : adoptMarkup(event.content);
    // Nobody else could load them.
    const pictures = pasted.querySelectorAll('img:is([src^="data:" i], [src^="blob:" i], [src^="file:" i])');
    for (const picture of pictures) picture.remove();
    if (!event.internal || pictures.length) event.content = pasted.innerHTML;
    // It comes after a selected widget, not in its place.
    line = leavePiece(editor);
  };
  // Before the engine, which takes away the styles that say what is bold or a list.
  editor.on('PastePreProcess', clean, true);
  editor.on('SetContent', ({ paste: isPaste }) => {
    if (isPaste && line?.isConnected && isEmptyLine(line)) line.remove();
    line = undefined;
  });
};
