/*
 * Holds which language is selected and whether the tabs are disabled or a translation runs, and
 * draws LanguageTabs anew when one of these changes. The list of languages stays with the owner:
 * choices are reported through the callbacks in options, and each render reads options.locales
 * again. Adding goes through AddLanguageDialog to add, which either waits for a translation or
 * calls onAdd, and then selects the new language or merely shows its tab. Removing asks first and
 * then goes to the first language.
 */
import { domUtil } from '../../core/dom/domUtil';
import { unmountNode } from '../../core/dom/unmountNode';
import { featureFlags } from '../../core/environment/featureFlags';
import { i18n } from '../../core/texts/i18n';
import type { LanguageRecord } from '../../core/texts/languages';
import { Dialog } from '../../toolkit/dialog/Dialog';
import { renderThemed } from '../../toolkit/theme/renderThemed';
import { Growl } from '../../toolkit/toast/Growl';
import { defaultOnError } from '../../toolkit/ui/failures';
import { type AddedLanguage, AddLanguageDialog } from './AddLanguageDialog';
import { LanguageTabs } from './LanguageTabs';

interface TranslationSwitcherOptions {
  /** The languages that there are; their owner adds and removes them. */
  locales: string[];
  selectedLocale: string;
  onAdd: (locale: string, copies: boolean, sourceLocale?: string) => void;
  onSwitch: (locale: string) => void;
  onRemove: (locale: string) => void;
  onAutoTranslate: (sourceLocale: string, targetLocale: string) => Promise<void>;
}

/**
 * A locale that i18n does not know is shown by its code, so that its tab still has a text.
 */
const getLanguage = (locale: string): LanguageRecord =>
  i18n.getLanguage(locale) ?? { key: locale, locale, name: locale };

/** The tabs of the languages in which a post or page exists, with which languages are also added and removed. */
export class TranslationSwitcher {
  readonly widget = domUtil.createEl('div', 'translation-switcher');
  private selectedLocale: string;
  private isDisabled = false;
  private isTranslating = false;

  constructor(private readonly options: TranslationSwitcherOptions) {
    this.selectedLocale = options.selectedLocale;
    this.render();
  }

  enable(): void {
    this.isDisabled = false;
    this.render();
  }

  disable(): void {
    this.isDisabled = true;
    this.render();
  }

  /** Selects a language as if its tab had been chosen. */
  _switchLocale(locale: string): void {
    // The owner is told before the tabs are drawn, so whatever it changes in locales during
    // onSwitch is already in the picture.
    this.selectedLocale = locale;
    this.options.onSwitch(locale);
    this.render();
  }

  dispose(): void {
    // Once the widget is out of the page, isConnected is false, which keeps a translation that
    // ends later from drawing or switching here.
    unmountNode(this.widget);
    this.widget.remove();
  }

  private render(): void {
    renderThemed(
      this.widget,
      <LanguageTabs
        languages={this.options.locales.map(getLanguage)}
        selectedLocale={this.selectedLocale}
        isDisabled={this.isDisabled}
        isTranslating={this.isTranslating}
        onSelect={(locale) => this._switchLocale(locale)}
        onAdd={() => this.askForLanguage()}
        onRemove={() => this.confirmRemoval()}
      />,
    );
  }

  private askForLanguage(): void {
    const { locales } = this.options;
    const available = i18n.getBranchLocales().filter((locale) => !locales.includes(locale));
    if (!available.length) {
      new Growl(i18n.get('TranslationSwitcher.add.no-remaining-locales'), { type: 'warning' });
      return;
    }
    new AddLanguageDialog({
      availableLanguages: available.map(getLanguage),
      usedLanguages: locales.map(getLanguage),
      allowAutoTranslate: featureFlags.has('content_translation'),
      onSubmit: (added) => void this.add(added).catch(defaultOnError),
    }).show();
  }

  private async add({ locale, sourceLocale, isTranslated }: AddedLanguage): Promise<void> {
    // Without a source the language starts through onAdd with copies set to false; with a source
    // but no translation, copies is true. A failed translation throws here, so nothing is selected
    // and onSubmit passes the error to defaultOnError.
    if (isTranslated && sourceLocale) await this.translate(sourceLocale, locale);
    else this.options.onAdd(locale, Boolean(sourceLocale), sourceLocale);
    // The editor may have been closed meanwhile.
    if (!this.widget.isConnected) return;
    // A translation can take a while. Whoever has begun something else by then gets the new tab
    // but stays in the present language.
    if (isTranslated && this.isAtWork()) this.render();
    else this._switchLocale(locale);
  }

  /** Whether somebody is in a field or a dialog, or a picture is on its way into a field. */
  private isAtWork(): boolean {
    const { activeElement, body } = document;
    // The body is the active element when nothing has the focus. Focus on the switcher's own
    // buttons does not count as work.
    return this.isDisabled || (activeElement !== body && !this.widget.contains(activeElement));
  }

  private async translate(sourceLocale: string, targetLocale: string): Promise<void> {
    this.isTranslating = true;
    try {
      await this.options.onAutoTranslate(sourceLocale, targetLocale);
    } finally {
      // This is reset after a failure too, since the button for removing stays away as long as it
      // is true.
      this.isTranslating = false;
      if (this.widget.isConnected) this.render();
    }
  }

  private confirmRemoval(): void {
    const { locales, onRemove } = this.options;
    // The language is fixed when the question is asked, so the one that is named is the one that
    // is removed.
    const removed = getLanguage(this.selectedLocale);
    new Dialog(
      {
        type: 'confirm',
        headline: i18n.get('TranslationSwitcher.remove.headline'),
        content: i18n.get('TranslationSwitcher.remove.description', removed.localizedName ?? removed.name),
        okButtonText: i18n.get('TranslationSwitcher.remove.okay'),
        okButtonClass: 'negative',
        cancelButtonText: i18n.get('TranslationSwitcher.remove.cancel'),
        nativeUI: false,
      },
      () => {
        onRemove(removed.locale);
        // This is read after onRemove and counts on the owner taking the language out of this same
        // array at once. From de_DE and en_US, removing de_DE then leaves en_US in first place.
        this._switchLocale(locales[0]);
        // The last language has no button to remove it, so the keyboard goes on from its tab.
        this.widget.querySelector<HTMLElement>('[aria-selected="true"]')?.focus();
      },
    );
  }
}
