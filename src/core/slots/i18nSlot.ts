import { useMemo } from 'react';
import { adapterSlot } from './adapterSlot';
import { ObservableValue, useObservableValue } from './ObservableValue';

/** Texts and languages as components see them. */
export interface I18nAdapter {
  /** The language of the interface, such as "en_US". */
  locale?: string;
  /** The language preferred for content. */
  contentLocale?: string;
  useInformalTranslations: boolean;
  /** The text of a dotted key, its numbered placeholders filled from the parameters. */
  get(key: string, ...parameters: unknown[]): string;
}

const slot = adapterSlot(
  'i18n',
  () =>
    new ObservableValue<I18nAdapter>({
      locale: 'en_US',
      contentLocale: 'en_US',
      useInformalTranslations: false,
      get: (key) => key.slice(key.lastIndexOf('.') + 1) || key,
    }),
);

export const getI18nAdapter = slot.get;
export const setI18nAdapter = slot.set;

/** The current texts and languages. */
export function useI18n(): I18nAdapter {
  return useObservableValue(slot)[0];
}

/** The function that turns a key into its text. */
export function useTranslate(): I18nAdapter['get'] {
  const adapter = useI18n();
  return useMemo(() => adapter.get.bind(adapter), [adapter]);
}
