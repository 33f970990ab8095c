/*
 * Lets somebody choose a language to add and, if wanted, one to copy from and have translated.
 * AddLanguageDialog supplies the frame and names AddLanguageDialogContent as what it shows. The
 * choices live in the state of that component, and the selects and switches below it only display
 * them and report changes. The dialog reaches the choices through the ref: submit puts them
 * together and passes them to onSubmit.
 */
import { useImperativeHandle, useState } from 'react';
import Select from 'react-select';
import { useTranslate } from '../../core/slots/i18nSlot';
import { i18n } from '../../core/texts/i18n';
import type { LanguageRecord } from '../../core/texts/languages';
import { getDropdownSelectProps } from '../../toolkit/select/selectComponents';
import { Toggle } from '../../toolkit/toggle/Toggle';
import { ComponentDialog, type InComponentDialog } from './ComponentDialog';
import './addLanguageDialog.css';

/** The language to add, and what to fill it with. */
export interface AddedLanguage {
  locale: string;
  /** The language whose contents it begins with; it begins empty without one. */
  sourceLocale?: string;
  /** Has a machine translate them. */
  isTranslated: boolean;
}

/**
 * Both lists need at least one language, since the content preselects the first of each.
 */
interface AddLanguageProps {
  availableLanguages: LanguageRecord[];
  usedLanguages: LanguageRecord[];
  allowAutoTranslate?: boolean;
  onSubmit: (added: AddedLanguage) => void;
}

/** A language as its speakers and the reader call it. */
function nameLanguage({ name, localizedName = name }: LanguageRecord): string {
  // With the name Deutsch and the localized name German this gives "Deutsch - German". If both are
  // equal, or the localized one is missing, the name stands there once.
  return name === localizedName ? localizedName : `${name} - ${localizedName}`;
}

interface LanguageSelectProps {
  id: string;
  languages: LanguageRecord[];
  value: string;
  onChange: (locale: string) => void;
}

function LanguageSelect({ id, languages, value, onChange }: LanguageSelectProps) {
  // The select works with option objects, the state with bare locales. That is why the chosen
  // option is searched by its locale below, and only its value is reported.
  const options = languages.map((language) => ({ value: language.locale, label: nameLanguage(language) }));
  return (
    <Select
      inputId={id}
      className={id}
      // Above the dialog's buttons.
      styles={{ menu: (usual) => ({ ...usual, zIndex: 2 }) }}
      {...getDropdownSelectProps({
        options,
        value: options.find((option) => option.value === value),
        // react-select reports null when a choice is cleared. Such a call is dropped, so the state
        // always holds a locale.
        onChange: (option) => option && onChange(option.value),
      })}
    />
  );
}

interface SwitchRowProps {
  id: string;
  label: string;
  isOn: boolean;
  onToggle: (isOn: boolean) => void;
}

/**
 * Keeps no state: the parent's isOn sets both the toggle and the look of the label, so a click
 * shows only once the parent has taken it over.
 */
function SwitchRow({ id, label, isOn, onToggle }: SwitchRowProps) {
  return (
    <div className="add-language-row">
      <label id={`${id}-label`} htmlFor={id} className={isOn ? 'active' : undefined}>
        {label}
      </label>
      <Toggle id={id} status={isOn} updateViaProps onToggle={onToggle} />
    </div>
  );
}

/** The choices of the dialog that adds a language. */
function AddLanguageDialogContent(props: AddLanguageProps & InComponentDialog) {
  const { availableLanguages, usedLanguages, allowAutoTranslate, onSubmit, ref } = props;
  const translate = useTranslate();
  // The initial value counts for the first rendering only; a list that changes later doesn't move
  // the choice.
  const [locale, setLocale] = useState(availableLanguages[0].locale);
  const [copies, setCopies] = useState(false);
  const [sourceLocale, setSourceLocale] = useState(usedLanguages[0].locale);
  // Survives when copying is switched off and its switch disappears, so the choice is back when
  // copying is switched on again. Hence submit can't rely on this value alone.
  const [translates, setTranslates] = useState(false);
  // Has no dependency list, so the handle is renewed with each rendering and submit sees the
  // current choices. With an empty list it would keep sending those of the first rendering.
  useImperativeHandle(ref, () => ({
    submit() {
      // Translating needs a source. If somebody turns on copying and translating and then copying
      // off again, `translates` is still true, but the result is isTranslated false and no
      // sourceLocale.
      const isTranslated = Boolean(copies && translates && allowAutoTranslate);
      onSubmit({ locale, sourceLocale: copies ? sourceLocale : undefined, isTranslated });
      return true;
    },
    close: () => true,
  }));
  return (
    <div className="add-language">
      <label htmlFor="language-select">{translate('TranslationSwitcher.add.description')}</label>
      <LanguageSelect
        id="language-select"
        languages={availableLanguages}
        value={locale}
        onChange={setLocale}
      />
      <SwitchRow
        id="copy-toggle"
        label={translate('TranslationSwitcher.add.copy')}
        isOn={copies}
        onToggle={setCopies}
      />
      {copies && (
        <>
          {allowAutoTranslate && (
            <SwitchRow
              id="autotranslation-toggle"
              label={translate('TranslationSwitcher.add.copy.autotranslate')}
              isOn={translates}
              onToggle={setTranslates}
            />
          )}
          <label htmlFor="copy-language-select">{translate('TranslationSwitcher.add.copy.decide')}</label>
          <LanguageSelect
            id="copy-language-select"
            languages={usedLanguages}
            value={sourceLocale}
            onChange={setSourceLocale}
          />
        </>
      )}
    </div>
  );
}

/** Asks which language to add, and what to begin with. */
export class AddLanguageDialog extends ComponentDialog<AddLanguageProps> {
  /**
   * Passed as a component and not as a finished element, so whoever renders it can add the ref
   * that the content needs for its handle.
   */
  protected readonly element = AddLanguageDialogContent;

  /**
   * The parameter property is assigned after super returns; code in the base constructor would
   * find `props` undefined.
   */
  constructor(protected readonly props: AddLanguageProps) {
    super({
      type: 'confirm',
      cssClass: 'add-new-language',
      headline: i18n.get('TranslationSwitcher.add.headline'),
      okButtonText: i18n.get('TranslationSwitcher.add.okay'),
      cancelButtonText: i18n.get('TranslationSwitcher.add.cancel'),
      nativeUI: false,
      autoHide: false,
    });
  }
}
