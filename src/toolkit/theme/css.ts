import { findHostElement } from '../../core/dom/findHostElement';

/** Declarations by selector. */
export type Rules = Record<string, Record<string, string | number>>;

/** The rules as a style sheet. */
export function toCSS(rules: Rules): string {
  return Object.entries(rules)
    .map(([selector, declarations]) => {
      const lines = Object.entries(declarations).map(([property, value]) => `${property}:${value};`);
      return `${selector}{${lines.join('')}}`;
    })
    .join('');
}

/** A reference to a picture, whatever characters its address holds. */
export function cssURL(address: string): string {
  return `url("${address.replace(/["\\\p{Cc}]/gu, encodeURIComponent)}")`;
}

/** Such a reference as stored texts have it: whoever reads them may look for single quotes and the next bracket. */
export function storedCSSURL(address: string): string {
  const encode = (character: string) => `%${character.charCodeAt(0).toString(16)}`;
  return `url('${address.replace(/['"()\\\s]/g, encode)}')`;
}

/** The address in a reference, however it is quoted; nothing of any other text. */
export const readCSSURL = (text: string): string | undefined =>
  /^url\((["']?)(.*)\1\)$/.exec(text.trim())?.[2];

const written = new Map<string, string>();

/** Puts the styles into one of the host page's style elements, if they are new. */
export function writeStyles(id: 'theme-styles' | 'inline-styles', css: string): void {
  if (css && written.get(id) === css) return;
  written.set(id, css);
  const element = findHostElement(id);
  if (element) element.textContent = css;
}
