import { encodeHTML } from '../../../core/dom/htmlText';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { sanitizeFlat } from '../../../core/dom/sanitize';
import { i18n } from '../../../core/texts/i18n';
import { Growl } from '../../../toolkit/toast/Growl';
import { EditorContentType } from '../../form/EditorContentType';
import { openLines } from '../text/emptyLines';
import { findPiece, isEmptyLine, leavePiece, readWordsBeside } from '../text/places';
import { goToLineBehind } from '../text/spareLines';
import { adoptMarkup } from './adoptMarkup';
import { isLastCopy, rememberCopy } from './lastCopy';
import type { Plugin } from './Plugin';
import { dropEmptyEnds, findBlankEnds, hasLines, isInTitle, keepBlankEnds, takeWords } from './pastedWords';
import { writeEmojis } from './writeEmojis';

const lineEnd = /<br\b[^>]*>|<\/(?:p|h\d|li|tr|div|pre|blockquote)>/gi;

/** The words alone, on the lines that they had. */
export function flatten(markup: string): string {
  const words = parseMarkup(markup);
  writeEmojis(words);
  const text = sanitizeFlat(words.innerHTML.replace(/\s+|<\/t[dh]>/gi, ' ').replace(lineEnd, '\n'));
  const lines = text.split('\n').map((line) => line.trim());
  return encodeHTML(lines.filter(Boolean).join('\n')).replaceAll('\n', '<br>');
}

/** Takes from what is pasted all that the text can't keep. */
export const paste: Plugin = ({ editor, options }) => {
  let line: HTMLElement | undefined;
  let isOwn = false;
  let isAtEnd = false;
  let ends = { before: false, after: false };

  /** The only widget of a column is selected without the browser's knowledge, from which the engine copies. */
  const markSelected = () => {
    const marked = editor.selection.getSel();
    if (marked && !marked.rangeCount) marked.addRange(editor.selection.getRng());
  };
  editor.on('copy cut', markSelected, true);
  // By then the engine has filled the clipboard.
  editor.on('init', () =>
    editor.on('copy cut', ({ clipboardData }) => {
      const copied = clipboardData?.getData('text/html');
      if (copied) rememberCopy(copied);
    }),
  );
  editor.on(
    'paste drop',
    ({ clipboardData }: Partial<ClipboardEvent>) => {
      isOwn = Boolean(clipboardData && isLastCopy(clipboardData.getData('text/html')));
    },
    true,
  );

  const isComment = options.contentMode === EditorContentType.Comment;
  const sayPicturesAreLeftOut = () => {
    if (!isComment) new Growl(i18n.get('editor.field.rich-text.pictures-left-out'), { type: 'warning' });
  };
  // A screenshot comes as a file alone, which the engine passes over.
  editor.on('paste', ({ clipboardData }) => {
    const hasWords = clipboardData?.types.some((type) => type.startsWith('text/'));
    const files = [...(clipboardData?.files ?? [])];
    if (!hasWords && files.some(({ type }) => type.startsWith('image/'))) sayPicturesAreLeftOut();
  });

  const clean = (event: { content: string }) => {
    const adopted = isOwn ? parseMarkup(event.content) : adoptMarkup(event.content);
    // Nobody else could load them.
    const pictures = adopted.querySelectorAll('img:is([src^="data:" i], [src^="blob:" i], [src^="file:" i])');
    for (const picture of pictures) picture.remove();
    if (pictures.length) sayPicturesAreLeftOut();
    // It comes after a selected widget, not in its place.
    line = leavePiece(editor);
    isAtEnd = !readWordsBeside(editor).after;
    const text = takeWords(editor, adopted) ?? adopted;
    dropEmptyEnds(adopted);
    ends = findBlankEnds(editor, text);
    if (isComment) event.content = flatten(event.content);
    else if (isInTitle(editor) && hasLines(text))
      event.content = flatten(event.content).replaceAll('<br>', ' ');
    else event.content = text.innerHTML;
  };
  // Before the engine, which takes away the styles that say what is bold or a list.
  editor.on('PastePreProcess', clean, true);
  editor.on('BeforeSetContent', (event) => {
    if (event.paste) event.content = keepBlankEnds(event.content, ends);
  });
  editor.on('SetContent', ({ paste: isPaste }) => {
    if (isPaste && line?.isConnected && isEmptyLine(line)) line.remove();
    line = undefined;
    const last = editor.selection.getNode();
    const piece = findPiece(last.previousElementSibling);
    const { before, after } = readWordsBeside(editor);
    // The engine goes on to the next line, which was there before.
    if (isPaste && isAtEnd && piece && !before && after) goToLineBehind(editor, piece);
    if (!isPaste || last.textContent !== '\u00a0') return;
    openLines(last.parentNode as ParentNode);
    editor.selection.setCursorLocation(last, 0);
  });
};
