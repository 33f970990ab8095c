import { i18n } from '../../../core/texts/i18n';

const files = import.meta.glob<Record<string, string>>('./languages/*.json', { import: 'default' });

/** The engine's texts in the interface's language; it speaks English where there is no file. */
export async function loadEngineTexts(): Promise<
  { language: string; texts: Record<string, string> } | undefined
> {
  const language = i18n.getClientLanguage()?.key;
  const load = files[`./languages/${language}.json`];
  return language && load ? { language, texts: await load() } : undefined;
}
