import type { LocalizedMap } from '../../core/records/localized';
import { highlight } from '../../toolkit/ui/inputs';
import type { EditorField, FieldOptions } from './EditorField';

/**
 * A field with a value in each language. What it holds is always read from its control, at the moment somebody asks,
 * so that nothing is lost that was typed a moment before. A field says how its control is built (`render`), how it shows a
 * value (`show`) and what it shows (`read`).
 */
export abstract class ValueField<Value, Options extends FieldOptions<Value> = FieldOptions<Value>>
  implements EditorField<Value>
{
  readonly slug: string;
  container: HTMLElement | null = null;
  /** The values by locale. They are replaced, never changed, for languages can share one. */
  contents: LocalizedMap<Value | null>;
  /** The language that is shown. */
  protected locale?: string;
  /** The values as they are stored on the server. */
  private baseline: LocalizedMap<Value | null>;
  private running = 0;

  constructor(readonly options: Options) {
    this.slug = options.slug;
    this.contents = { ...options.contents };
    this.baseline = { ...options.contents };
  }

  abstract render(parent: HTMLElement, tabIndex: number): void;

  /** Puts a value into the control. It belongs to another language or comes from the server, so an undo stops at it. */
  protected abstract show(value: Value | null): void;

  /**
   * What the control shows. Undefined while it can't tell, such as before it has loaded: then the value stays that was
   * last shown. A control that rewrites what it is given returns the given value until somebody changes it.
   */
  protected abstract read(): Value | null | undefined;

  /** Whether two values are the same to readers; no value and an empty one are. */
  protected isSame(a: Value | null | undefined, b: Value | null | undefined): boolean {
    return a === b || JSON.stringify(a || null) === JSON.stringify(b || null);
  }

  protected isFilled(value: Value | null | undefined): boolean {
    return typeof value === 'string' ? value.trim() !== '' : Boolean(value);
  }

  addLanguage(locale: string, copy = false, sourceLocale?: string, force = false): void {
    this.saveValue();
    if (locale in this.contents && !force) return;
    const source = copy && sourceLocale ? this.contents[sourceLocale] : null;
    this.setContentsForLocale(locale, source ?? null);
  }

  switchLanguage(locale: string, isInitial = false): void {
    if (locale === this.locale && !isInitial) return;
    this.saveValue();
    this.locale = locale;
    this.show(this.contents[locale] ?? null);
  }

  removeLanguage(locale: string): void {
    delete this.contents[locale];
    // What is still shown belongs to no language any more.
    if (locale === this.locale) this.locale = undefined;
  }

  getValue(locale = this.locale): Value | null {
    this.saveValue();
    return (locale && this.contents[locale]) || null;
  }

  setValue(value: Value | null): void {
    if (this.locale) this.setContentsForLocale(this.locale, value);
  }

  setContentsForLocale(locale: string, value: Value | null): void {
    this.contents[locale] = value;
    if (locale === this.locale) this.show(value);
  }

  saveValue(): void {
    if (!this.locale || !this.container) return;
    const value = this.read();
    if (value !== undefined) this.contents[this.locale] = value;
  }

  getContents(): LocalizedMap<Value | null> {
    this.saveValue();
    return { ...this.contents };
  }

  getUpdatedContents(): LocalizedMap<Value | null> {
    const contents = this.getContents();
    const locales = Object.keys({ ...this.baseline, ...contents });
    const changed = locales.filter((locale) => this.differs(locale));
    return Object.fromEntries(changed.map((locale) => [locale, contents[locale] ?? null]));
  }

  hasChanged(locale?: string): boolean {
    const updated = this.getUpdatedContents();
    return locale ? locale in updated : Object.keys(updated).length > 0;
  }

  refreshContents(contents: LocalizedMap<Value | null>): void {
    this.contents = { ...contents };
    this.baseline = { ...contents };
    // Somebody else may have removed the language that is shown.
    if (this.locale && this.locale in contents) this.show(contents[this.locale]);
    else this.locale = undefined;
  }

  applyChanges(): void {
    this.baseline = this.getContents();
  }

  markAsStored(locale: string, value: Value | null | undefined): void {
    if (value === undefined) delete this.baseline[locale];
    else this.baseline[locale] = value;
  }

  checkRequired(skipSave = false): boolean | string {
    if (!skipSave) this.saveValue();
    const locales = new Set([...(this.locale ? [this.locale] : []), ...Object.keys(this.contents)]);
    if (!locales.size) return false;
    return [...locales].find((locale) => !this.isFilled(this.contents[locale])) ?? true;
  }

  highlight(): void {
    if (this.container) highlight(this.container);
  }

  block(): void {
    this.running++;
    this.options.parentForm?.onBlockStateChange();
  }

  unblock(): void {
    this.running = Math.max(0, this.running - 1);
    this.options.parentForm?.onBlockStateChange();
  }

  isBlocked(): boolean {
    return this.running > 0;
  }

  dispose(): void {
    this.running = 0;
    this.locale = undefined;
    this.container?.remove();
    this.container = null;
  }

  /** A removed language differs even where it had no value, or its other fields would stay on the server. */
  private differs(locale: string): boolean {
    const isRemoved = locale in this.baseline && !(locale in this.contents);
    return isRemoved || !this.isSame(this.contents[locale], this.baseline[locale]);
  }
}
