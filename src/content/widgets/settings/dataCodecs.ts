const prefix = 'data:text/plain;base64,';

/** A value as the Base64 text of its JSON, which any attribute can hold. */
export function encodeBase64Json(value: unknown): string {
  const bytes = new TextEncoder().encode(JSON.stringify(value));
  return btoa(Array.from(bytes, (byte) => String.fromCharCode(byte)).join(''));
}

export function decodeBase64Json<Value>(text: string): Value {
  const bytes = Uint8Array.from(atob(text), (character) => character.charCodeAt(0));
  return JSON.parse(new TextDecoder().decode(bytes)) as Value;
}

/** A value as a data address, by which it can be told from plain text. */
export function encodeDataUri(value: unknown): string {
  return prefix + encodeBase64Json(value);
}

/** The value of such an address; any other text as it is. */
export function decodeDataUri<Value>(text: string): Value | string {
  return text.startsWith(prefix) ? decodeBase64Json<Value>(text.slice(prefix.length)) : text;
}
