import { i18n } from '../../core/texts/i18n';
import type { MessageKeys } from './WidgetDialog';

/** Gives the texts of message ids; one that is not listed is its own text. */
export function createCatalogue(messages: MessageKeys) {
  return {
    translate: (id: string, values: Record<string, unknown> = {}): string =>
      Object.hasOwn(messages, id) ? i18n.get(messages[id], Object.values(values), id) : id,
  };
}
