import { domUtil } from '../../core/dom/domUtil';
import type { Installation } from '../../core/records/installation';
import { zarn } from '../../core/registry/zarn';
import { vel } from '../../core/root/vel';
import { i18n } from '../../core/texts/i18n';
import { copy } from '../../core/util/common';
import { findFocusable } from '../../toolkit/buttons/trapTabFocus';
import { Growl } from '../../toolkit/toast/Growl';
import { TranslationSwitcher } from '../languages/TranslationSwitcher';
import { RichTextField } from '../richText/RichTextField';
import { createFields } from './createFields';
import type { EditorContents, LanguageContents } from './EditorContents';
import type { EditorField, FieldOwner } from './EditorField';
import type { FormOptions } from './FormOptions';
import { collectContents, getContentsBySlug } from './fieldContents';
import { renderFields } from './renderFields';
import { translateTexts } from './translateTexts';
import './form.css';

/** What contents hold for a field, by language. */
const pick = (field: EditorField, contents: EditorContents) =>
  getContentsBySlug(field.slug, contents, field instanceof RichTextField);

/** The first control of a field; the mark that explains the field can take the focus, too. */
const findControl = (container: HTMLElement) =>
  findFocusable(container).find((element) => !element.matches('.help'));

/** The texts and media of a post or page in all its languages, one of which it shows. */
export class Form implements FieldOwner {
  /** Their contents are always those that are stored. */
  readonly options: FormOptions & { contents: EditorContents };
  private readonly form: HTMLElement;
  private readonly languageSwitcher?: TranslationSwitcher;
  /** The tabs show this very list, so it is changed in place. */
  private readonly locales: string[];
  private locale: string;
  private fields: EditorField[] = [];

  constructor(options: FormOptions) {
    const contents = options.contents ?? {};
    this.options = { ...options, contents };
    const stored = Object.keys(contents);
    this.locale = i18n.getPreferredContentLocale(stored) ?? 'en_US';
    this.locales = stored.length ? stored : [this.locale];
    const { contentType, parent } = options;
    this.form = domUtil.createEl('div', `form editor type-${contentType}`, null, { role: 'form' }, parent);
    this.languageSwitcher = this.createLanguageSwitcher();
    const { fields, layout } = createFields(this.options, this);
    this.fields = fields;
    renderFields(fields, layout, this.form);
    this.switchLanguage(this.locale, true);
    if (!vel.mobile && options.autoFocusRichText === undefined) {
      this.form.querySelector<HTMLElement>('[tabindex="1"]')?.focus({ preventScroll: true });
    }
  }

  getForm(): HTMLElement {
    return this.form;
  }

  getField(slug: string): EditorField | undefined {
    return this.fields.find((field) => field.slug === slug);
  }

  getLocale(): string {
    return this.locale;
  }

  getLocales(): string[] {
    return this.locales;
  }

  addLanguage(locale: string, copies?: boolean, sourceLocale?: string, force?: boolean): void {
    for (const field of this.fields) field.addLanguage?.(locale, copies, sourceLocale, force);
    if (!this.locales.includes(locale)) this.locales.push(locale);
  }

  switchLanguage(locale: string, isInitial?: boolean): void {
    for (const field of this.fields) field.switchLanguage?.(locale, isInitial);
    this.locale = locale;
    this.options.onUpdate?.();
  }

  removeLanguage(locale: string): void {
    for (const field of this.fields) field.removeLanguage?.(locale);
    const place = this.locales.indexOf(locale);
    if (place >= 0) this.locales.splice(place, 1);
  }

  /** Adds a language that a machine translates. What it can't translate, such as pictures, is copied. */
  async addAutoTranslation(sourceLocale: string, targetLocale: string): Promise<void> {
    // A save would close the editor before the translation arrives.
    this.block();
    try {
      const translated = await translateTexts(this.fields, sourceLocale, targetLocale);
      this.addLanguage(targetLocale);
      for (const field of this.fields) {
        const value = pick(field, { [targetLocale]: translated })[targetLocale];
        if (value) field.setContentsForLocale?.(targetLocale, value);
        else field.addLanguage?.(targetLocale, true, sourceLocale, true);
      }
    } finally {
      this.unblock();
    }
  }

  block(): void {
    for (const field of this.fields) field.block?.();
  }

  unblock(): void {
    for (const field of this.fields) field.unblock?.();
  }

  isBlocked(): boolean {
    return this.fields.some((field) => field.isBlocked?.());
  }

  onBlockStateChange(): void {
    const isBlocked = this.isBlocked();
    if (isBlocked) this.languageSwitcher?.disable();
    else this.languageSwitcher?.enable();
    this.options.onBlockStateChange?.(isBlocked);
  }

  /** Whether all that is required is there; shows the first field that is empty, in the language in which it is. */
  checkRequiredFields(): boolean {
    for (const field of this.fields) {
      const result = !field.options.required || (field.checkRequired?.() ?? true);
      if (result === true) continue;
      this.languageSwitcher?._switchLocale(result || this.locale);
      field.highlight?.();
      if (field instanceof RichTextField) field.editor?.focus();
      else if (field.container) findControl(field.container)?.focus();
      if (field.options.requiredError) new Growl(field.options.requiredError);
      return false;
    }
    return true;
  }

  getContents(): EditorContents {
    return collectContents(this.fields, this.options.contentType, (field) => field.getContents?.());
  }

  /** What differs from the stored contents; null for a language that was removed. */
  getUpdatedContents(): EditorContents {
    const read = (field: EditorField) => field.getUpdatedContents?.();
    const updated = collectContents(this.fields, this.options.contentType, read);
    for (const locale of Object.keys(updated).filter((changed) => !this.locales.includes(changed))) {
      if (Object.keys(this.options.contents[locale] ?? {}).length) updated[locale] = null;
      else delete updated[locale];
    }
    return updated;
  }

  hasChanged(locale?: string): boolean {
    return this.fields.some((field) => field.hasChanged?.(locale));
  }

  /** Replaces the shown language by the given values; fields that they don't name go back to what is stored. */
  updateContents(values?: LanguageContents | null): void {
    if (!values) return;
    const { locale } = this;
    const contents = { [locale]: { ...this.options.contents[locale], ...values } };
    for (const field of this.fields) {
      field.setValue?.(pick(field, contents)[locale]);
      // What has no value itself shows that of others.
      field.switchLanguage?.(locale);
    }
  }

  /** Shows freshly stored contents in place of all that was written. */
  refreshContents(contents?: EditorContents | null): void {
    if (!contents) return;
    this.options.contents = copy(contents);
    for (const field of this.fields) field.refreshContents?.(pick(field, contents));
    this.locales.splice(0, this.locales.length, ...Object.keys(contents));
    if (!this.locales.includes(this.locale)) {
      this.locale = i18n.getPreferredContentLocale(this.locales) ?? this.locale;
      if (!this.locales.length) this.locales.push(this.locale);
    }
    this.showLanguage(this.locale);
  }

  /** What the fields hold has been saved, as these contents. */
  applyChanges(contents?: EditorContents | null): void {
    if (!contents) return;
    this.options.contents = copy(contents);
    for (const field of this.fields) field.applyChanges?.();
  }

  /** Goes on with changes to the stored contents that were made before. */
  restoreChanges(changes: EditorContents): void {
    const written = Object.keys(changes);
    // A new post need not be in the language that it is begun in.
    const isNew = written.length > 0 && !Object.keys(this.options.contents).length;
    const unused = isNew ? this.locales.filter((locale) => !written.includes(locale)) : [];
    for (const locale of unused) this.removeLanguage(locale);
    for (const [locale, values] of Object.entries(changes)) {
      if (!values) {
        this.removeLanguage(locale);
        continue;
      }
      this.addLanguage(locale);
      for (const field of this.fields) {
        if (field.slug in values) field.setContentsForLocale?.(locale, values[field.slug]);
      }
    }
    this.showLanguage(this.locales.includes(this.locale) ? this.locale : this.locales[0]);
  }

  /** Shows the settings of a page as they are stored, and what has been changed in them. */
  refreshConfig(stored: Installation['config'], changed?: Installation['config']): void {
    for (const field of this.fields)
      if (field instanceof RichTextField) field.background.refresh(stored, changed);
  }

  /** These changes have been saved, whatever has been written since. */
  markAsStored(changes: EditorContents): void {
    const stored = { ...this.options.contents };
    for (const [locale, values] of Object.entries(changes)) {
      if (values) stored[locale] = { ...stored[locale], ...values };
      else delete stored[locale];
      for (const field of this.fields) {
        if (!values || field.slug in values) field.markAsStored?.(locale, values?.[field.slug]);
      }
    }
    this.options.contents = stored;
  }

  dispose(): void {
    for (const field of this.fields) field.dispose?.();
    this.fields = [];
    this.onBlockStateChange();
    this.languageSwitcher?.dispose();
    this.form.remove();
  }

  private showLanguage(locale: string): void {
    if (this.languageSwitcher) this.languageSwitcher._switchLocale(locale);
    else this.switchLanguage(locale);
  }

  /** A branch with a single language needs no tabs. */
  private createLanguageSwitcher(): TranslationSwitcher | undefined {
    const isOnlyLanguage = this.locales.length === 1 && `${this.locales}` === `${i18n.getBranchLocales()}`;
    if (this.options.disableMultiLang || isOnlyLanguage) return undefined;
    const switcher = new TranslationSwitcher({
      locales: this.locales,
      selectedLocale: this.locale,
      onAdd: (...added) => this.addLanguage(...added),
      onSwitch: (locale) => this.switchLanguage(locale),
      onRemove: (locale) => this.removeLanguage(locale),
      onAutoTranslate: (source, target) => this.addAutoTranslation(source, target),
    });
    this.form.classList.add('with-translation-switcher');
    this.form.append(switcher.widget);
    return switcher;
  }
}

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.editor.Form': typeof Form;
  }
}
zarn.setModule('corvane.editor.Form', Form);
