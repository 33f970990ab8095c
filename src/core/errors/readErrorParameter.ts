import { decodeURLPart } from '../util/decodeURLPart';
import type { ApiError } from './ApiError';

function parse(text: string): ApiError | null {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}

/** The error record that an address carried as a parameter, null when it can't be read. */
export function readErrorParameter(text: string): ApiError | null {
  // Some providers encode the error once more.
  return parse(text) ?? parse(decodeURLPart(text));
}
