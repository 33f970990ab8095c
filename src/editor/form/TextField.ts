/*
 * Text inputs on top of ValueField: render builds the frame, makes the element through
 * createControl and keeps it in `control`, which show and read then use. A subclass changes the
 * element by overriding createControl and inherits the rest. Rendering leaves the control empty,
 * so a language has to be shown after it; otherwise the next saveValue would take the empty
 * control for the text of that language.
 */
import { domUtil } from '../../core/dom/domUtil';
import { element } from '../../core/dom/element';
import { autogrow, autogrowSimple } from '../../toolkit/ui/inputs';
import { createFieldElement } from './createFieldElement';
import type { FieldOptions } from './EditorField';
import { ValueField } from './ValueField';

interface TextFieldOptions extends FieldOptions<string> {
  placeholder?: string;
  maxlength?: number;
  /** A fixed text before the input, such as the beginning of an address. */
  prefix?: string;
}

/** A text on one line. */
export class TextField<Options extends TextFieldOptions = TextFieldOptions> extends ValueField<
  string,
  Options
> {
  /**
   * Undefined until render has run. Until then show does nothing and read returns undefined, at
   * which ValueField keeps the value it has.
   */
  protected control?: HTMLInputElement | HTMLTextAreaElement;

  render(parent: HTMLElement, tabIndex: number): void {
    const { placeholder, maxlength, prefix, required } = this.options;
    const { container, headlineID } = createFieldElement(parent, 'text-field', this.options);
    if (prefix) container.append(element('span', 'prefix', [prefix]));
    this.container = container;
    this.control = this.createControl({
      placeholder,
      maxlength,
      tabindex: tabIndex,
      'aria-labelledby': headlineID,
      'aria-required': required ? 'true' : null,
    });
    container.append(this.control);
  }

  protected createControl(
    attributes: Record<string, string | number | null | undefined>,
  ): HTMLInputElement | HTMLTextAreaElement {
    return domUtil.createEl('input', null, null, { type: 'text', ...attributes });
  }

  protected show(value: string | null): void {
    // A missing value is read back as '' instead of null. ValueField compares both as equal, so
    // merely showing an empty language makes no change.
    if (this.control) this.control.value = value ?? '';
  }

  protected read(): string | undefined {
    return this.control?.value;
  }
}

interface MultiLineTextFieldOptions extends TextFieldOptions {
  /** The text has several lines only because it is long. */
  preventEnter?: boolean;
}

/** A text that takes as many lines as it needs. */
export class MultiLineTextField extends TextField<MultiLineTextFieldOptions> {
  protected override createControl(attributes: Record<string, string | number | null | undefined>) {
    const area = domUtil.createEl('textarea', null, null, { rows: 3, ...attributes });
    autogrow(area);
    area.addEventListener('keydown', (event) => {
      // The option is looked up at each key press, and only the line break that the key would
      // insert is stopped.
      if (event.key === 'Enter' && this.options.preventEnter) event.preventDefault();
    });
    return area;
  }

  protected override show(value: string | null): void {
    super.show(value);
    // Setting a value by script fires no input event, so the height is fitted here. The helper
    // takes an event, of which it gets just the target.
    if (this.control) autogrowSimple({ target: this.control });
  }
}
