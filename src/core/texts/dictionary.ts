import { storageMgr } from '../storage/storageMgr';

const texts = new Map<string, string>();
let showsKeys = false;

/** The text of a key with its numbered placeholders filled; without a text the fallback, else the key. */
export function get(key: string, parameters?: unknown, fallback?: string, _quiet?: boolean): string;
export function get(key: string, parameters: unknown, fallback: null, _quiet?: boolean): string | null;
export function get(key: string, parameters?: unknown, fallback: string | null = key): string | null {
  if (showsKeys) return key;
  const text = texts.get(key);
  if (text === undefined) return fallback;
  if (parameters === undefined || parameters === null) return text;
  const values = [parameters].flat();
  return text.replace(/\{(\d+)\}/g, (placeholder, position) =>
    position in values ? String(values[position] ?? '') : placeholder,
  );
}

/** Sets the text of a key. */
export function set(key: string, text: string): void {
  texts.set(key, text);
}

/** Shows keys in place of texts, for translators, if that was asked for. */
export function followDevMode(): void {
  showsKeys = storageMgr.getItem('i18n_dev_mode') === true;
}
