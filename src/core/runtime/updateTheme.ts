import { defaultTheme, getTheme } from '../slots/themeSlot';

/** Gives the window's theme what it lacks of the default one; bundles of different age share it. */
export function updateTheme(): void {
  addMissing(getTheme(), defaultTheme);
}

function addMissing(held: object, defaults: object): void {
  const fields = held as Record<string, unknown>;
  for (const [key, value] of Object.entries(defaults)) {
    const existing = fields[key];
    if (!(key in fields)) fields[key] = structuredClone(value);
    else if (isRecord(existing) && isRecord(value) && existing !== value) addMissing(existing, value);
  }
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null;
}
