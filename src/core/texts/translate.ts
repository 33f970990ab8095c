/** A component's own messages by their ids, which are English sentences. */
export interface MessageCatalogue {
  translate(id: string, values?: Record<string, unknown>, options?: Record<string, unknown>): string;
}

/** The catalogue's text for a message id, the id itself when there is no catalogue. */
export function translate(
  catalogue: MessageCatalogue | null | undefined,
  id: string,
  values?: Record<string, unknown>,
  options?: Record<string, unknown>,
): string {
  return catalogue ? catalogue.translate(id, values, options) : id;
}
