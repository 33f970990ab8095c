import type { WidgetClass } from '../../../content/widgets/ContentWidget';
import { editorAttributes } from '../../../content/widgets/editor/editorAttributes';
import { decodeBase64Json } from '../../../content/widgets/settings/dataCodecs';
import type { WidgetValues } from '../../../content/widgets/WidgetConfig';
import { domUtil } from '../../../core/dom/domUtil';
import type { ModuleName } from '../../../core/registry/modules';
import { zarn } from '../../../core/registry/zarn';
import type { EditedText } from '../text/EditedText';

/** A widget in the text, as its dialog and its class need it. */
interface ReadWidget {
  registryName: string;
  values: WidgetValues;
  wrapperMarkup: string;
}

const selector = `[${editorAttributes.src}]`;

/** The widget around a node of the text; one that the node is written in doesn't count. */
export function findWidget(node: Element): HTMLElement | null {
  const nearest = node.closest<HTMLElement>(`${selector}, [contenteditable="true"]`);
  return nearest?.matches(selector) ? nearest : null;
}

/** Adds widgets to a text, changes them and sets them up. */
export class WidgetEditor {
  constructor(private readonly text: EditedText) {}

  /** Opens the dialog of a new widget, or of the selected one when it is of the same kind. */
  async open(registryName: string, type?: string): Promise<void> {
    const { editor } = this.text;
    this.text.recallPiece();
    const selected = findWidget(editor.selection.getNode());
    if (selected?.getAttribute(editorAttributes.src) === registryName) return this.edit(selected, type);
    const renderDialog = await zarn.load('renderDialog');
    renderDialog(registryName, {
      type,
      onCode: (code) => this.text.insert(code),
      onClose: () => this.text.focus(),
    });
  }

  /** Opens the dialog of a widget. */
  async edit(widget: HTMLElement, type?: string): Promise<void> {
    const former = this.read(widget);
    const { registryName, values, wrapperMarkup } = former;
    // What the editor can't show is kept as it is stored, and nobody can set it up.
    if ('stored' in values) return;
    const renderDialog = await zarn.load('renderDialog');
    renderDialog(registryName, {
      type,
      values,
      wrapperMarkup,
      onCode: (code) => void this.replace(widget, code, former),
      onClose: () => this.text.focus(widget),
    });
  }

  /** Gives a widget other values, without a dialog. */
  async change(widget: HTMLElement, changes: WidgetValues & Record<string, unknown>): Promise<void> {
    const former = this.read(widget);
    const code = await this.write({ ...former, values: { ...former.values, ...changes } });
    await this.replace(widget, code, former);
  }

  isOnCard(widget: HTMLElement): boolean {
    return Boolean(this.read(widget).values.onCard);
  }

  private read(widget: HTMLElement): ReadWidget {
    return {
      registryName: widget.getAttribute(editorAttributes.src) as string,
      values: decodeBase64Json(widget.getAttribute(editorAttributes.values) as string),
      wrapperMarkup: this.text.editor.serializer.serialize(widget),
    };
  }

  /** What is stored for a widget. */
  private async write({ registryName, values, wrapperMarkup }: ReadWidget): Promise<string> {
    const Widget = (await zarn.load(registryName as ModuleName)) as unknown as WidgetClass;
    return Widget.getCode?.(values, wrapperMarkup, true) ?? '';
  }

  private async replace(widget: HTMLElement, code: string, former: ReadWidget): Promise<void> {
    if (domUtil.isHTMLEqual(code, await this.write(former))) return;
    const { editor, widgets } = this.text;
    const next = await widgets.render(code);
    // A step back in the history makes the same widgets anew.
    const id = widget.getAttribute(editorAttributes.widgetID);
    const current = editor.getBody().querySelector(`${selector}[${editorAttributes.widgetID}="${id}"]`);
    if (!current) return;
    this.text.change(() => {
      current.replaceWith(next);
      editor.selection.select(next);
    });
  }
}
