/** The size of a value in bytes, as text for the server. */
export function sizeof(value: unknown): number {
  const text = JSON.stringify(value);
  return text === undefined ? 0 : new TextEncoder().encode(text).length;
}

declare global {
  interface Window {
    sizeof: typeof sizeof;
  }
}
