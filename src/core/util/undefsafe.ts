/** Reads a dotted path such as "location.search" and gives nothing when a step is missing. */
export function undefsafe(owner: unknown, path: string): unknown {
  return path
    .split('.')
    .reduce<unknown>((value, step) => (value as Record<string, unknown> | null | undefined)?.[step], owner);
}

declare global {
  interface Window {
    undefsafe: typeof undefsafe;
  }
}
