/*
 * Exercises ValueField with a field whose control is a plain property. Setting `shown` stands for
 * typing, and setting `isLoaded` to false for a control that can't answer yet. Before each test
 * the field gets two stored languages, is rendered and shows de_DE, in this order, because
 * saveValue reads the control only when there is both a container and a shown language.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { ValueField } from './ValueField';

/** A control that is empty until it has loaded, as the rich text is. */
class TestField extends ValueField<string> {
  shown: string | null = null;
  isLoaded = true;

  render(parent: HTMLElement): void {
    this.container = parent;
  }

  protected show(value: string | null): void {
    this.shown = value;
  }

  protected read(): string | null | undefined {
    // Undefined makes saveValue keep the earlier value, while null would be stored as an emptied
    // one.
    return this.isLoaded ? this.shown : undefined;
  }
}

let field: TestField;

beforeEach(() => {
  field = new TestField({ slug: 'title', contents: { de_DE: 'Hallo', en_US: 'Hello' } });
  field.render(document.createElement('div'));
  field.switchLanguage('de_DE', true);
});

describe('what a field holds', () => {
  it('is what its control shows at the moment somebody asks', () => {
    field.shown = 'Hallo Welt';
    expect(field.hasChanged('de_DE')).toBe(true);
    expect(field.hasChanged('en_US')).toBe(false);
    expect(field.getUpdatedContents()).toEqual({ de_DE: 'Hallo Welt' });

    // Typing the stored text again leaves no change, since values are compared with the baseline
    // and no flag remembers the typing.
    field.shown = 'Hallo';
    expect(field.hasChanged()).toBe(false);
  });

  it('stays with its language when another one is shown', () => {
    field.shown = 'Moin';
    // The switch saves 'Moin' under de_DE before it shows en_US. The other way round, 'Hello'
    // would be read as the German text.
    field.switchLanguage('en_US');
    expect(field.shown).toBe('Hello');
    field.shown = 'Hi';
    expect(field.getContents()).toEqual({ de_DE: 'Moin', en_US: 'Hi' });
  });

  it('is the stored value while the control loads', () => {
    field.isLoaded = false;
    // If read returned this null, de_DE would count as emptied, and checkRequired would name it
    // instead of returning true.
    field.shown = null;
    expect(field.getContents()).toEqual({ de_DE: 'Hallo', en_US: 'Hello' });
    expect(field.hasChanged()).toBe(false);
    expect(field.checkRequired()).toBe(true);
  });

  it('is stored after a save, and what is typed then is a change again', () => {
    field.shown = 'Moin';
    field.applyChanges();
    expect(field.hasChanged()).toBe(false);
    field.shown = 'Moin, moin';
    expect(field.getUpdatedContents()).toEqual({ de_DE: 'Moin, moin' });
  });
});

describe('languages', () => {
  it('copies what is shown, and that is a change', () => {
    field.shown = 'Moin';
    field.addLanguage('fr_FR', true, 'de_DE');
    // The save puts fr_FR and 'Moin' into the baseline. Only es_ES, copied afterwards, is left as
    // a change.
    field.applyChanges();
    field.addLanguage('es_ES', true, 'de_DE');
    expect(field.getUpdatedContents()).toEqual({ es_ES: 'Moin' });
  });

  it('replaces the value of a language only when forced', () => {
    field.addLanguage('en_US', true, 'de_DE');
    expect(field.getValue('en_US')).toBe('Hello');
    field.addLanguage('en_US', true, 'de_DE', true);
    expect(field.getValue('en_US')).toBe('Hallo');
  });

  it('reports a removed language, also one without a value', () => {
    // By value, null and a missing language are the same. The removal is noticed because the key
    // is in the baseline and no longer in the contents.
    field.refreshContents({ de_DE: 'Hallo', en_US: null });
    field.removeLanguage('en_US');
    expect(field.getUpdatedContents()).toEqual({ en_US: null });
  });

  it('drops what is shown of a removed language', () => {
    // Removing the shown language also clears the current locale, so the next switch saves
    // nothing. Otherwise 'Hallo' would come back under de_DE.
    field.removeLanguage('de_DE');
    field.switchLanguage('en_US');
    expect(field.getContents()).toEqual({ en_US: 'Hello' });
  });

  it('names the language in which a required value is missing, the shown one first', () => {
    field.addLanguage('fr_FR');
    expect(field.checkRequired()).toBe('fr_FR');
    // A blank counts as empty because texts are trimmed. Now de_DE and fr_FR are both unfilled,
    // and the shown one is named.
    field.shown = ' ';
    expect(field.checkRequired()).toBe('de_DE');
  });
});
