import { createContext, useCallback, useContext } from 'react';

/** A component's own messages by their ids, which are English sentences. */
interface MessageCatalogue {
  translate(id: string, values?: Record<string, unknown>, options?: Record<string, unknown>): string;
}

/** The catalogue's text for a message id, the id itself when there is no catalogue. */
function translate(
  catalogue: MessageCatalogue | null | undefined,
  id: string,
  values?: Record<string, unknown>,
  options?: Record<string, unknown>,
): string {
  return catalogue ? catalogue.translate(id, values, options) : id;
}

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
