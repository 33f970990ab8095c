import { type CSSOptions, normalizePath } from 'vite';
import { storedMark } from '../../src/core/dom/storedMark.ts';

type StylePlugin = NonNullable<Exclude<CSSOptions['postcss'], string | undefined>['plugins']>[number];

/** Sheets with the looks of what texts store: files, galleries, videos, icons and buttons, and "hidden". */
const forStoredTexts =
  /\/src\/(?:content\/(?:richText|widgets\/quickLinks)|editor\/richText\/text|toolkit\/(?:images|text|viewers\/video|styles\/(?:base|buttons|pictures)\.css))/;

const escaped = String.raw`\\(?:[\da-f]{1,6}\s?|.)`;
const className = String.raw`\.(?!\d)(?:${escaped}|[\w-]|\P{ASCII})+`;
/** An element's class names; strings and escaped characters come first, for they may hold a dot. */
const token = new RegExp(String.raw`"(?:\\.|[^"])*"|'(?:\\.|[^'])*'|${escaped}|(?:${className})+`, 'gisu');

/** A selector whose class names mean none of a stored text. `:where()` leaves its weight as it is. */
export const spareStored = (selector: string): string =>
  selector.replace(token, (found) => (found[0] === '.' ? `${found}:where(:not([${storedMark}]))` : found));

/** Keeps the client's looks away from stored texts whose class names are the client's by chance. */
export const spareStoredTexts: StylePlugin = {
  postcssPlugin: 'spare-stored-texts',
  Once(sheet) {
    sheet.walkRules((rule) => {
      if (forStoredTexts.test(normalizePath(rule.source?.input.file ?? ''))) return;
      rule.selector = spareStored(rule.selector);
    });
  },
};
