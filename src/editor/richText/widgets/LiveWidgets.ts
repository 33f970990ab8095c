import type { Editor } from 'hugerte';
import { editorAttributes, PROTECTED_CLASS } from '../../../content/widgets/editor/editorAttributes';
import type { KeptValues } from '../../../content/widgets/editor/keepStoredWidget';
import { storeWidgets } from '../../../content/widgets/editor/storeWidgets';
import { decodeBase64Json, encodeBase64Json } from '../../../content/widgets/settings/dataCodecs';
import { placeholderSelector, readStoredWidget } from '../../../content/widgets/storedWidget';
import { WidgetMgr } from '../../../content/widgets/WidgetMgr';
import { randomText } from '../../../core/util/randomText';
import { goInto } from '../text/places';
import { protect } from '../text/protection';

/** On the boxes that stand for widgets which are still to come. */
const WAITING = 'data-waiting';

/**
 * The widgets of a text that is being written. Each placeholder is held by a box, in which nobody can write, until its
 * widget has come; whatever is written meanwhile stays. The text can be stored at any moment.
 */
export class LiveWidgets {
  private readonly manager = new WidgetMgr('lumowidgets-widgetmgr', true);
  private readonly loading = new Set<string>();
  private arrived: [id: string, widget: HTMLElement][] = [];

  constructor(
    private readonly editor: Editor,
    /** Runs a change that isn't the writer's. */
    private readonly change: (run: () => void) => void,
  ) {}

  /** Puts boxes in the place of the placeholders in a text that is about to be shown. */
  hold(text: ParentNode): void {
    // A box that was made elsewhere could hold anything.
    for (const box of text.querySelectorAll(`[${WAITING}]`)) box.removeAttribute(WAITING);
    for (const placeholder of text.querySelectorAll<HTMLElement>(placeholderSelector)) {
      // Those in other widgets come after them.
      if (placeholder.parentElement?.closest(placeholderSelector)) continue;
      const box = placeholder.ownerDocument.createElement('div');
      box.className = `content-widget-wrapper ${PROTECTED_CLASS}`;
      box.setAttribute(editorAttributes.src, readStoredWidget(placeholder, true).location);
      box.setAttribute(
        editorAttributes.values,
        encodeBase64Json({ stored: placeholder.outerHTML } as KeptValues),
      );
      box.setAttribute(WAITING, randomText(21));
      placeholder.replaceWith(box);
    }
  }

  /** Whether the text, or this part of the history, waits for widgets. */
  isWaiting(markup = this.editor.getBody().innerHTML): boolean {
    return markup.includes(` ${WAITING}="`);
  }

  /** Lets the widgets come that the text waits for. */
  show(): void {
    for (const box of this.editor.getBody().querySelectorAll(`[${WAITING}]`)) {
      const id = box.getAttribute(WAITING) as string;
      if (this.loading.has(id)) continue;
      this.loading.add(id);
      const { stored } = decodeBase64Json<KeptValues>(box.getAttribute(editorAttributes.values) as string);
      void this.render(stored).then((widget) => this.arrive(id, widget));
    }
  }

  /** The widget that a placeholder stands for. It may hold boxes for others. */
  async render(stored: string): Promise<HTMLElement> {
    // Somebody may close the editor while the widget comes, which then has no document.
    const frame = this.editor.getDoc();
    const host = document.createElement('div');
    host.innerHTML = stored;
    for (const placeholder of host.children) this.hold(placeholder);
    await this.manager.render(host);
    // As markup, so that blocks in it come to life in the editor's frame and not as readers see them.
    const drawn = frame.createElement('div');
    drawn.innerHTML = host.innerHTML;
    protect(drawn);
    this.editor.dispatch('WidgetDrawn');
    return drawn.firstElementChild as HTMLElement;
  }

  /** Turns the widgets in a copy of the text back into their placeholders. */
  store(text: HTMLElement): void {
    storeWidgets(
      text,
      (id) => this.manager._widgets.find(({ widgetId }) => widgetId === id)?.config.outerHTML,
    );
  }

  dispose(): void {
    this.manager.dispose();
    this.arrived = [];
  }

  /** Widgets often come together; the text then changes once. */
  private arrive(id: string, widget: HTMLElement): void {
    this.arrived.push([id, widget]);
    if (this.arrived.length === 1) setTimeout(() => this.place());
  }

  private place(): void {
    const { arrived, editor } = this;
    this.arrived = [];
    for (const [id] of arrived) this.loading.delete(id);
    if (!arrived.length || editor.removed) return;
    let column: HTMLElement | null | undefined;
    this.change(() => {
      for (const [id, widget] of arrived) {
        const box = editor.getBody().querySelector(`[${WAITING}="${id}"]`);
        const isSelected = box && editor.selection.getNode() === box;
        box?.replaceWith(widget);
        if (!isSelected) continue;
        editor.selection.select(widget);
        column = widget.querySelector<HTMLElement>(`[${editorAttributes.columnID}]`);
      }
    });
    // Who waits for a section goes on in it.
    if (column) goInto(editor, column);
    this.show();
    editor.dispatch('WidgetDrawn');
    editor.undoManager.add();
  }
}
