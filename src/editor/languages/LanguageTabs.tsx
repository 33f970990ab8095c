/*
 * Draws the tabs and the buttons for adding and removing from its props alone, without keeping a
 * selection of its own. A click or an arrow key reports a locale through onSelect, and the marked
 * tab changes only when the owner renders again with another selectedLocale.
 */
import { type KeyboardEvent, useRef } from 'react';
import { useTranslate } from '../../core/slots/i18nSlot';
import type { LanguageRecord } from '../../core/texts/languages';
import './languageTabs.css';

interface LanguageTabsProps {
  languages: LanguageRecord[];
  selectedLocale: string;
  isDisabled: boolean;
  /** A machine is at work on a further language. */
  isTranslating: boolean;
  onSelect: (locale: string) => void;
  onAdd: () => void;
  onRemove: () => void;
}

const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

/** One tab for each language; the arrow keys go from one to the next. */
export function LanguageTabs(props: LanguageTabsProps) {
  const { languages, selectedLocale, isDisabled, isTranslating, onSelect, onAdd, onRemove } = props;
  const translate = useTranslate();
  const tabs = useRef<HTMLDivElement>(null);
  const move = (event: KeyboardEvent) => {
    const step = steps[event.key];
    // Other keys have no step and keep what the browser does with them.
    if (!step || isDisabled) return;
    event.preventDefault();
    const current = languages.findIndex(({ locale }) => locale === selectedLocale);
    // The length is added because % keeps the sign in JavaScript. With three languages, left from
    // the first gives (0 - 1 + 3) % 3 = 2, the last, and right from the last gives (2 + 1 + 3) % 3
    // = 0.
    const next = (current + step + languages.length) % languages.length;
    onSelect(languages[next].locale);
    // The list holds nothing but the tab buttons, in the order of languages, so one index fits
    // both. The focus must be moved by hand, since the browser does not do it for arrow keys.
    tabs.current?.querySelectorAll('button')[next].focus();
  };
  return (
    <>
      <div ref={tabs} className="language-tabs" role="tablist" onKeyDown={move}>
        {languages.map(({ locale, name, localizedName = name }) => (
          <button
            key={locale}
            type="button"
            role="tab"
            aria-selected={locale === selectedLocale}
            tabIndex={locale === selectedLocale ? 0 : -1}
            disabled={isDisabled}
            onClick={() => locale !== selectedLocale && onSelect(locale)}
          >
            {localizedName}
          </button>
        ))}
      </div>
      <div className="language-actions">
        <span role="status">{isTranslating && translate('TranslationSwitcher.translating')}</span>
        {/* The focus returns here from the dialog, which a disabled button would not take. */}
        <button type="button" aria-disabled={isDisabled} onClick={() => isDisabled || onAdd()}>
          {translate('TranslationSwitcher.add')}
        </button>
        {!isTranslating && languages.length > 1 && (
          <button type="button" disabled={isDisabled} onClick={onRemove}>
            {translate('TranslationSwitcher.remove')}
          </button>
        )}
      </div>
    </>
  );
}
