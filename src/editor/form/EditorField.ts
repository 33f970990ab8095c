import type { LocalizedMap } from '../../core/records/localized';

/** What fields tell the form that holds them. */
export interface FieldOwner {
  /** A field has begun or ended something that saving must wait for. */
  onBlockStateChange(): void;
}

export interface FieldOptions<Value = unknown> {
  slug: string;
  /** The stored values by locale. */
  contents?: LocalizedMap<Value | null>;
  /** Translated, like all texts among the options. */
  headline?: string;
  tooltip?: string;
  required?: boolean;
  /** Shown when the field is required and empty. */
  requiredError?: string;
  parentForm?: FieldOwner;
}

/**
 * A field of the editor's form. The form passes over what a field doesn't have: the chooser between picture and video,
 * for example, has no values. Fields with values extend `ValueField`, which has all but `render`.
 */
export interface EditorField<Value = unknown> {
  readonly slug: string;
  readonly options: FieldOptions<Value>;
  /** The field's outer element, once it is rendered. */
  readonly container: HTMLElement | null;

  /** Builds the field inside the element. Whatever takes the focus gets the tab index. */
  render(parent: HTMLElement, tabIndex: number): void;
  /** Flashes the field. */
  highlight?(): void;
  dispose?(): void;

  /**
   * Gives the field a value for a new language: none, or that of another language. A value that the language has
   * already stays, unless it is forced.
   */
  addLanguage?(locale: string, copy?: boolean, sourceLocale?: string, force?: boolean): void;
  /** Shows the value of a language; `isInitial` at the first call after rendering. */
  switchLanguage?(locale: string, isInitial?: boolean): void;
  /** Drops the value of a language, which counts as a change of that language. */
  removeLanguage?(locale: string): void;

  /** The value of a language, by default of the one that is shown. */
  getValue?(locale?: string): Value | null;
  /** Changes the value of the language that is shown. */
  setValue?(value: Value | null): void;
  setContentsForLocale?(locale: string, value: Value | null): void;
  /** Takes over what the field shows at this moment. */
  saveValue?(): void;

  getContents?(): LocalizedMap<Value | null>;
  /** The values of those languages that differ from what is stored; null for a language that was removed. */
  getUpdatedContents?(): LocalizedMap<Value | null>;
  /** Whether the value of a language, or of any, differs from what is stored. */
  hasChanged?(locale?: string): boolean;
  /** Replaces all values by freshly stored ones. */
  refreshContents?(contents: LocalizedMap<Value | null>): void;
  /** The present values have been stored. */
  applyChanges?(): void;
  /** An earlier value of a language has been stored, or that the language was removed; what has come since is new. */
  markAsStored?(locale: string, value: Value | null | undefined): void;
  /** True when the field is filled in every language, else the first language in which it isn't, or false without any. */
  checkRequired?(skipSave?: boolean): boolean | string;

  /** Counts what runs in the field, such as uploads; while something does, nothing can be saved. */
  block?(): void;
  unblock?(): void;
  isBlocked?(): boolean;
}
