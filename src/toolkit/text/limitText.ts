import { decodeHTML, encodeHTML } from '../../core/dom/htmlText';
import { limitStringLength } from './limitStringLength';

/** A plain text cut to so many characters, between words. */
export function limitText(text: string, length: number): string {
  return decodeHTML(limitStringLength(encodeHTML(text), length));
}
