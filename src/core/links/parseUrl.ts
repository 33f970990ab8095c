/** The parts of an address, each empty when it is missing. */
export interface ParsedUrl {
  url: string;
  scheme: string;
  /** With the port. */
  host: string;
  path: string;
  query: string;
  fragment: string;
}

// The pattern for references that RFC 3986 gives in appendix B.
const reference = /^(([^:/?#]+):)?(\/\/([^/?#]*))?([^?#]*)(\?([^#]*))?(#(.*))?/;

/** Splits a whole address; null when it has no scheme or no host. */
export function parseUrl(url: string): ParsedUrl | null {
  const [, , scheme, , host, path = '', , query = '', , fragment = ''] = reference.exec(url) ?? [];
  return scheme && host ? { url, scheme, host, path, query, fragment } : null;
}
