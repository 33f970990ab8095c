import { i18n } from '../../../core/texts/i18n';
import english from '../../../resources/en_US/editor/engine.json';

const PREFIX = 'engine.';

/** What the engine says, by its own words for it, in the interface's language. */
export function getEngineTexts(): Record<string, string> {
  return Object.fromEntries(Object.keys(english).map((key) => [key.slice(PREFIX.length), i18n.get(key)]));
}
