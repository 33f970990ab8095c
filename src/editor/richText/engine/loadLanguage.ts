import type { HugeRTE } from 'hugerte';
import { i18n } from '../../../core/texts/i18n';

const packs = import.meta.glob<Record<string, string>>('./languages/*.json', { import: 'default' });

/** Teaches the engine the interface's language; it speaks English where there is no pack. */
export async function loadLanguage(engine: HugeRTE): Promise<string | undefined> {
  const key = i18n.getClientLanguage()?.key;
  const load = packs[`./languages/${key}.json`];
  if (!key || !load) return undefined;
  engine.addI18n(key, await load());
  return key;
}
