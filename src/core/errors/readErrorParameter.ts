import { encodeHTML } from '../dom/htmlText';
import { decodeURLPart } from '../util/decodeURLPart';
import type { ApiError } from './ApiError';

/** Anybody can write an address, so what it says is shown as written and never as markup. */
const encodeText = (_name: string, value: unknown) => (typeof value === 'string' ? encodeHTML(value) : value);

function parse(text: string): ApiError | null {
  try {
    const record: unknown = JSON.parse(text, encodeText);
    return typeof record === 'object' && record ? { ...record, message: undefined } : null;
  } catch {
    return null;
  }
}

/**
 * The error record that an address carried as a parameter, null when it can't be read. Its own words stay away: they can be
 * anybody's, and would stand there as the client's.
 */
export function readErrorParameter(text: string): ApiError | null {
  // Some providers encode the error once more.
  return parse(text) ?? parse(decodeURLPart(text));
}
