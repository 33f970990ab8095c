/** One input of a link's action. */
export interface LinkParameter {
  value?: unknown;
  enum?: unknown[];
  required?: boolean;
}

/** An action that the server offers on a record, under the record's `links`. */
export interface LinkRecord {
  href: string;
  method?: string;
  contentType?: string;
  parameters?: Record<string, LinkParameter> | ({ id: string } & LinkParameter)[];
  form?: unknown;
  localization?: unknown;
}

export type Links = { [action: string]: LinkRecord | undefined };

/** A record that carries actions. */
export interface LinkedEntity {
  ref?: string;
  sessionID?: string;
  links?: Links;
}
