import { zarn } from '../registry/zarn';

type Fields = Record<string, unknown>;

/** Copies the fields of the sources into the target, later ones winning, and returns it; without a target into a new record. */
export function extend<Target extends object, Source extends object>(
  target: Target | null | undefined,
  ...sources: (Source | null | undefined)[]
): Target & Source {
  return Object.assign(target ?? {}, ...sources);
}

/** A new record with the fields of both; those of the second win. */
export function mergeObjects<A extends object, B extends object>(a?: A | null, b?: B | null): A & B {
  return { ...a, ...b } as A & B;
}

/** Gives the target the content of the source, so that everybody who holds the target sees it. */
export function replaceObject<T extends object>(target: T, source: T): T {
  if (target === source) return target;
  for (const key of Object.keys(target)) delete (target as Fields)[key];
  return Object.assign(target, source);
}

/** An independent deep copy without function members; throws for what can't be copied, such as elements. */
export function copy<T>(value: T): T {
  return copyPart(value, new Map()) as T;
}

function copyPart(value: unknown, copies: Map<unknown, unknown>): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (copies.has(value)) return copies.get(value);
  const isRecord = Object.prototype.toString.call(value) === '[object Object]';
  if (!isRecord && !Array.isArray(value)) return structuredClone(value);
  const result = (isRecord ? {} : []) as Fields;
  copies.set(value, result);
  for (const [key, member] of Object.entries(value)) {
    if (typeof member !== 'function') result[key] = copyPart(member, copies);
  }
  return result;
}

/** Whether there is a value; false, 0 and the empty text are values. */
export function isDefined<T>(value: T): value is NonNullable<T> {
  return value !== null && value !== undefined;
}

/** A copy without the fields that have no value. */
export function removeNoneValues<T extends object>(record: T): { [Key in keyof T]?: NonNullable<T[Key]> } {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => isDefined(value))) as {
    [Key in keyof T]?: NonNullable<T[Key]>;
  };
}

/** The record with keys and values swapped. */
export function invert(record: Record<string, string | number>): Record<string, string> {
  return Object.fromEntries(Object.entries(record).map(([key, value]) => [value, key]));
}

/** The entries that stand in only one of the two lists. */
export function diffArrays<T>(a: readonly T[] | null | undefined, b: readonly T[] | null | undefined): T[] {
  const first = a ?? [];
  const second = b ?? [];
  return [
    ...first.filter((entry) => !second.includes(entry)),
    ...second.filter((entry) => !first.includes(entry)),
  ];
}

/** The function, run once when its calls have paused for the time; `onSkip` runs for each call that another one replaced. */
export function debounce<Arguments extends unknown[]>(
  run: (...args: Arguments) => unknown,
  milliseconds: number,
  onSkip?: () => void,
): (...args: Arguments) => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  return (...args) => {
    if (timer !== undefined) {
      clearTimeout(timer);
      onSkip?.();
    }
    timer = setTimeout(() => {
      timer = undefined;
      run(...args);
    }, milliseconds);
  };
}

/** Resolves after the time. */
export function wait(milliseconds: number): Promise<void> {
  return new Promise((resolve) => setTimeout(resolve, milliseconds));
}

/** The decoded parameters of a query text, by default those of the current address. */
export function parseURLParams(query: string = window.location.search): Record<string, string> {
  return Object.fromEntries(new URLSearchParams(query));
}

/** The parameters of a query text with its question mark: "?a=b" gives {a: "b"}. */
export function urlSearchString2Object(search: string): Record<string, string> {
  return parseURLParams(search);
}

/** The text made safe inside a regular expression. */
export function escapeRegExp(text: string): string {
  return text.replace(/[.*+?^${}()|[\]\\/]/g, '\\$&').replace(/-/g, '\\x2d');
}

/** A whole number, perhaps negative, that is the same for equal texts. */
export function strToHash(text: string): number {
  let hash = 0;
  for (let i = 0; i < text.length; i++) hash = (Math.imul(hash, 31) + text.charCodeAt(i)) | 0;
  return hash;
}

/** The number rounded to that many decimals. */
export function roundTo(value: number, digits = 0): number {
  const factor = 10 ** digits;
  return Math.round(value * factor) / factor;
}

/** The content of a base64 data address; nothing when the text is none. */
export function dataURItoBlob(dataURI: string): Blob | undefined {
  const [, type, content] = /^data:([^,]*?);base64,(.*)$/s.exec(dataURI) ?? [];
  if (content === undefined) return undefined;
  try {
    return new Blob([Uint8Array.from(atob(content), (byte) => byte.charCodeAt(0))], { type });
  } catch {
    return undefined;
  }
}

const common = {
  extend,
  mergeObjects,
  replaceObject,
  copy,
  isDefined,
  removeNoneValues,
  invert,
  diffArrays,
  debounce,
  wait,
  parseURLParams,
  urlSearchString2Object,
  escapeRegExp,
  strToHash,
  roundTo,
  dataURItoBlob,
};

declare module '../registry/modules' {
  interface RegistryModules {
    'vel.util.common': typeof common;
  }
}
zarn.setModule('vel.util.common', common);
