import type { Editor } from 'hugerte';
import { parseMarkup } from '../../../core/dom/parseMarkup';
import { getUndoLevelContent, keepCaretOfUndo } from '../engine/history';
import { LiveWidgets } from '../widgets/LiveWidgets';
import { markEmptyElements, openLines } from './emptyLines';
import { closePlaces, HeldPlaces } from './HeldPlaces';
import { findPiece, insertBlocks, markPlace } from './places';
import { protect } from './protection';
import {
  dropSpareLines,
  goToFirstLine,
  goToLineBehind,
  keepWantedLines,
  makeLinesReal,
  stayOutOfPieces,
} from './spareLines';
import { finishMarkup, openText, storeText } from './storedText';

/** A place in a text for what is on its way. */
export interface HeldPlace {
  isDeleted: () => boolean;
  /** Puts stored markup there; without any, the text is as if there had been no place. */
  fill: (stored: string) => void;
}

/** The text in the engine, which shows it in another form than it is stored in. */
export class EditedText {
  readonly widgets: LiveWidgets;
  private readonly places: HeldPlaces;
  /** The stored text as it was given, and what the engine made of it before anybody changed it. */
  private given = '';
  private untouched = { raw: '', markup: '' };
  /** The widget or other piece that was selected when a dialog took the focus; the engine forgets it then. */
  private leftPiece: Element | null = null;

  /** To be made before the engine starts, so that nothing gets past it. */
  constructor(readonly editor: Editor) {
    this.widgets = new LiveWidgets(editor, (run) => this.changeSilently(run));
    editor.on('BeforeSetContent', (event) => {
      // The engine's own history comes back as it was.
      if (event.format === 'raw') return;
      const text = this.open(event.content);
      // Of what is inserted, the engine would drop an empty line at the end.
      if (!event.selection) openLines(text);
      event.content = text.innerHTML;
    });
    editor.on('SetContent Undo Redo', () => this.widgets.show());
    // A step of the history must not bring a widget back to where it was still to come.
    editor.on('BeforeAddUndo', (event) => {
      if (this.widgets.isWaiting(getUndoLevelContent(event.level))) event.preventDefault();
    });
    editor.on('PreProcess', ({ node }) => {
      closePlaces(node as HTMLElement);
      dropSpareLines(node as HTMLElement);
      storeText(node as HTMLElement, this.widgets);
    });
    editor.on('PostProcess', (event) => {
      if (typeof event.content === 'string') event.content = finishMarkup(event.content);
    });
    editor.on('GetContent', (event) => {
      // People read the markup, one block on each line.
      if (event.source_view)
        event.content = event.content.replace(/(<\/(?:p|h\d|[uo]l|li|table|tr|div)>)(?=<)/g, '$1\n');
    });
    editor.on('blur', () => {
      this.leftPiece = findPiece(editor.selection.getNode());
    });
    editor.on('mousedown touchstart keydown drop', () => {
      this.leftPiece = null;
    });
    keepCaretOfUndo(editor);
    keepWantedLines(editor);
    makeLinesReal(editor);
    stayOutOfPieces(editor);
    this.places = new HeldPlaces(editor);
    editor.on('remove', () => this.widgets.dispose());
  }

  /** Shows a stored text, with a history of its own. */
  show(stored: string): void {
    const { editor } = this;
    this.given = stored;
    this.places.leave();
    editor.setContent(stored);
    goToFirstLine(editor);
    editor.undoManager.clear();
    editor.undoManager.add();
    editor.setDirty(false);
    this.remember();
  }

  /** The text to store: the very one that was shown as long as nobody has changed it. */
  read(): string {
    if (this.readRaw() === this.untouched.raw) return this.given;
    const markup = this.editor.getContent();
    return markup === this.untouched.markup ? this.given : markup;
  }

  /** Selects the piece again that was selected before a dialog. */
  recallPiece(): void {
    if (this.leftPiece?.isConnected) this.editor.selection.select(this.leftPiece);
    this.leftPiece = null;
  }

  /** Puts stored markup, such as a widget or block, where the caret is. The writer goes on behind it. */
  insert(stored: string): Element[] {
    const { editor } = this;
    this.recallPiece();
    const blocks = this.createBlocks(stored);
    if (!blocks.length) return blocks;
    editor.undoManager.add();
    this.change(() => {
      const mark = editor.dom.create('div');
      markPlace(editor, mark);
      insertBlocks(editor, blocks, mark);
      this.goBehind(blocks[blocks.length - 1]);
    });
    return blocks;
  }

  /**
   * Keeps the caret's place for what is on its way, while people write on behind it. What stands for it is never stored. A
   * gallery, which is wide, stands behind lists, tables and quotes.
   */
  holdPlace(content: HTMLElement = document.createElement('div'), isWide = false): HeldPlace {
    const { editor, places } = this;
    this.recallPiece();
    const place = places.open(content, isWide);
    return {
      isDeleted: () => places.isDeleted(place),
      fill: (stored) => {
        const blocks = this.createBlocks(stored);
        if (!blocks.length) {
          editor.undoManager.ignore(() => places.fill(place, blocks));
          return;
        }
        this.change(() => places.fill(place, blocks));
        if (editor.hasFocus()) editor.selection.scrollIntoView();
      },
    };
  }

  /** Puts stored markup in the place of an element. */
  replace(element: Element, stored: string): void {
    const blocks = this.createBlocks(stored);
    this.change(() => {
      element.replaceWith(...blocks);
      this.editor.selection.select(blocks[0]);
    });
  }

  /** Goes on in the text after a dialog, which may have been about a piece of it. */
  focus(piece?: Element): void {
    if (this.editor.removed) return;
    this.editor.focus();
    this.recallPiece();
    if (piece?.isConnected) this.editor.selection.select(piece);
  }

  /** What is in a piece, as it is stored. */
  readContent(piece: HTMLElement): string {
    // The engine puts a piece of a line into a paragraph.
    const stored = parseMarkup(this.editor.serializer.serialize(piece));
    return stored.querySelector(piece.localName)?.innerHTML ?? '';
  }

  /** Gives a piece another stored content. */
  fill(piece: HTMLElement, stored: string): void {
    const [filled] = this.open(`<${piece.localName}>${stored}</${piece.localName}>`).children;
    const views = piece.querySelectorAll(':scope > [data-mce-bogus="all"]');
    piece.replaceChildren(...filled.childNodes, ...views);
  }

  /** Runs a change as one step of the history. */
  change(run: () => void): void {
    this.editor.undoManager.transact(run);
    this.widgets.show();
    this.editor.nodeChanged();
  }

  /** Runs a change that isn't the writer's: it can't be undone, and nothing has to be saved because of it. */
  changeSilently(run: () => void): void {
    const isUntouched = this.read() === this.given;
    this.editor.undoManager.ignore(run);
    if (isUntouched) this.remember();
  }

  /** All that comes into the text passes here, also by paste and as typed markup. */
  private open(stored: string): HTMLElement {
    const text = openText(this.editor, stored, this.widgets);
    this.widgets.hold(text);
    markEmptyElements(text);
    protect(text);
    return text;
  }

  private goBehind(block: Element): void {
    const { selection } = this.editor;
    if (findPiece(block)) goToLineBehind(this.editor, block);
    else selection.setCursorLocation(block, block.childNodes.length);
    selection.scrollIntoView();
  }

  private createBlocks(stored: string): Element[] {
    return [...this.editor.getDoc().adoptNode(this.open(stored)).children];
  }

  private readRaw(): string {
    return this.editor.getContent({ format: 'raw', no_events: true });
  }

  private remember(): void {
    this.untouched = { raw: this.readRaw(), markup: this.editor.getContent() };
  }
}
