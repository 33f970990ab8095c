import { createContext, useCallback, useContext } from 'react';
import { type MessageCatalogue, translate } from '../../core/texts/translate';

/** The messages of the dialog or form around a component. */
export const MessageCatalogueContext = createContext<MessageCatalogue | null>(null);

/** The function that turns a message id into the text of the surrounding catalogue, or gives the id itself. */
export function useMessages() {
  const catalogue = useContext(MessageCatalogueContext);
  return useCallback(
    (id: string, values?: Record<string, unknown>) => translate(catalogue, id, values),
    [catalogue],
  );
}
