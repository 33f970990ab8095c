import DOMPurify from 'dompurify';
import { encodeHTML } from './htmlText';

/** "basic" keeps simple formatting, links, images, tables and media; "flat" leaves plain text. */
export type SanitizeProfile = 'basic' | 'flat';

export interface SanitizeOptions {
  /** Keeps frames, such as video players. */
  allowIFrame?: boolean;
  /** Keeps markup comments. */
  allowComments?: boolean;
  /** Escapes the result, so that it can be put into markup and shows as written. */
  encodeHTML?: boolean;
  /** Drops line breaks and empty paragraphs at the end. */
  removeTrailingNewLines?: boolean;
}

const elements = new Set(
  (
    '#text a p ol ul li br img strong b i em u small hr span blockquote table tbody tr th td ' +
    'h1 h2 h3 div figure video source track button mark'
  ).split(' '),
);

const attributes = new Set(
  (
    'id class title style href name target rel src height width alt default crossorigin cellpadding cellspacing ' +
    'border colspan rowspan srclang type label kind controls tabindex role'
  ).split(' '),
);

/** Elements that hold code or fallbacks instead of text; all others leave their content behind. */
const droppedWithContent =
  'script style template noscript noembed noframes iframe xmp plaintext svg math'.split(' ');

// Content blocks keep their settings in plain-text data addresses, so only those that can hold a page are refused.
const scriptAddress = '(?:javascript|vbscript):|data:[^,]*(?:html|xml)';
const runsScript = new RegExp(`^(?:${scriptAddress})`, 'i');
const isHarmless = new RegExp(`^(?!${scriptAddress})`, 'i');
// Browsers skip these inside an address, so they must not hide its scheme.
const ignoredInAddresses = /[\p{Cc}\p{Z}]/gu;

/** The address if it is safe to follow, else the empty text. */
export function sanitizeURL(address: string | null | undefined): string {
  return runsScript.test((address ?? '').replace(ignoredInAddresses, '')) ? '' : (address ?? '').trim();
}

/** Allows further elements, such as content blocks, and their attributes in markup. */
export function extendSanitizationRules(rules: { elements?: string[]; attributes?: string[] }): void {
  for (const name of rules.elements ?? []) elements.add(name.toLowerCase());
  for (const name of rules.attributes ?? []) {
    const isEventHandler = name.toLowerCase() in HTMLElement.prototype && /^on/i.test(name);
    if (!isEventHandler) attributes.add(name.toLowerCase());
  }
}

/** Markup without anything that could run script or disturb the page around it. */
export function sanitize(
  markup: string | null | undefined,
  profile: SanitizeProfile = 'basic',
  options: SanitizeOptions = {},
): string {
  if (!markup) return '';
  // Most titles and teasers are plain text, and cleaning takes its time.
  const isPlain = !/[<>&\0]/.test(String(markup));
  if (isPlain && !options.encodeHTML && !options.removeTrailingNewLines) return String(markup);
  const body = clean(String(markup), profile, options);
  if (options.removeTrailingNewLines) removeTrailingNewLines(body);
  const result = profile === 'flat' ? (body.textContent ?? '') : body.innerHTML;
  return options.encodeHTML ? encodeHTML(result) : result;
}

/**
 * A stored page or post as elements of a document that loads and runs nothing. All that editors write stays, also
 * frames and content blocks; what would run script goes.
 */
export function cleanContent(markup: string): HTMLElement {
  return DOMPurify.sanitize(markup, {
    RETURN_DOM: true,
    FORCE_BODY: true,
    ADD_TAGS: [...elements, 'iframe'],
    ADD_ATTR: [...attributes, 'allow', 'allowfullscreen', 'frameborder', 'scrolling'],
    ALLOWED_URI_REGEXP: isHarmless,
  }) as HTMLElement;
}

/** The cleaned markup as elements of a document that loads and runs nothing. */
function clean(markup: string, profile: SanitizeProfile, options: SanitizeOptions): Element {
  const basic = profile === 'basic';
  const frames = basic && options.allowIFrame;
  return DOMPurify.sanitize(markup, {
    RETURN_DOM: true,
    // Without it, comments before the first element would be lost.
    FORCE_BODY: true,
    ALLOWED_TAGS: [
      ...(basic ? elements : ['#text']),
      ...(frames ? ['iframe'] : []),
      ...(options.allowComments ? ['#comment'] : []),
    ],
    ALLOWED_ATTR: basic ? [...attributes, ...(frames ? ['allowfullscreen', 'frameborder'] : [])] : [],
    ALLOW_DATA_ATTR: basic,
    ALLOW_ARIA_ATTR: false,
    ALLOWED_URI_REGEXP: isHarmless,
    FORBID_CONTENTS: droppedWithContent,
  }) as Element;
}

function removeTrailingNewLines(element: Element): void {
  while (element.lastChild && isBlank(element.lastChild)) element.lastChild.remove();
  const last = element.lastChild;
  if (last instanceof Element) removeTrailingNewLines(last);
  else if (last) last.textContent = last.textContent?.trimEnd() ?? '';
}

function isBlank(node: Node): boolean {
  const visible = ':not(p, div, span, br)';
  const showsMore = node instanceof Element && (node.matches(visible) || node.querySelector(visible));
  return !node.textContent?.trim() && !showsMore;
}
