import DOMPurify, { type Config } from 'dompurify';
import { adaptForReaders } from './adaptForReaders';
import { contentBlocks, isBlockName, wordAttributes } from './contentBlocks';
import { encodeHTML, limitAccents } from './htmlText';
import { parseMarkup } from './parseMarkup';
import { markStored } from './storedMark';

/** "basic" keeps simple formatting, links, images, tables and media; "flat" leaves plain text. */
export type SanitizeProfile = 'basic' | 'flat';

export interface SanitizeOptions {
  /** Keeps frames, such as video players. */
  allowIFrame?: boolean;
  /** Keeps markup comments. */
  allowComments?: boolean;
  /**
   * One of many short texts on a page, such as a teaser or comment. Of blocks, only mentions stay, and no names that links
   * could lead to: none may take another one's. Its styles format words and pictures, and nothing is for some groups only.
   */
  isShortText?: boolean;
  /** Escapes the result, so that it can be put into markup and shows as written. */
  encodeHTML?: boolean;
  /** Drops line breaks and empty paragraphs at the end. */
  removeTrailingNewLines?: boolean;
}

const elements = new Set([
  ...'#text a p ol ul li br img strong b i em u small hr span blockquote table tbody tr th td'.split(' '),
  ...'h1 h2 h3 h4 h5 h6 div figure video source track button mark'.split(' '),
  // Without them, a price that no longer holds reads as valid, and "10²" as "102".
  ...'s strike del sub sup dl dt dd'.split(' '),
  ...Object.keys(contentBlocks),
]);

const attributes = new Set([
  ...'id class title style href name target rel src height width alt default crossorigin'.split(' '),
  ...'cellpadding cellspacing border colspan rowspan srclang type label kind controls'.split(' '),
  ...['start', 'tabindex', 'role'],
  ...Object.values(contentBlocks).flat(),
]);

const frameAttributes = [
  ...'allow allowfullscreen allowtransparency frameborder marginheight marginwidth'.split(' '),
  ...'mozallowfullscreen referrerpolicy sandbox scrolling webkitallowfullscreen'.split(' '),
];

/** What editors write besides. */
const editorAttributes = new Set([...frameAttributes, 'contenteditable', 'hspace', 'vspace']);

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

const plainWords = /^(?!.*\b(?:delete|new)\b)[\p{L}\d]*(?:(?:,? |[,-])[\p{L}\d]+)*$/u;

/**
 * Whether an attribute may run script. Browsers know more handlers than elements have properties, such as `onfocusin`, and
 * blocks have settings with such names: `onboarding="weekly"`.
 */
const isHandler = ({ name, value }: Attr) =>
  /^on[a-z]+$/i.test(name) && (name.toLowerCase() in HTMLElement.prototype || !plainWords.test(value));

/** Style sheets can write any character as its number. */
const readEscapes = (text: string) =>
  text.replace(/\\(?:([\da-f]{1,6})\s?|(.))/gis, (_, code, character) =>
    code ? String.fromCodePoint(Math.min(Number.parseInt(code, 16), 0x10ffff)) : character,
  );

/** Whether a text, such as an attribute or a style, brings a drawing. A short one can be too much work for any browser. */
export const holdsDrawing = (text: string): boolean =>
  /data:image\/svg/i.test(readEscapes(text).replace(ignoredInAddresses, ''));

/** Allows further content blocks and their attributes in markup. */
export function extendSanitizationRules(rules: { elements?: string[]; attributes?: string[] }): void {
  for (const name of rules.elements ?? []) {
    if (isBlockName(name.toLowerCase())) elements.add(name.toLowerCase());
  }
  for (const name of rules.attributes ?? []) attributes.add(name.toLowerCase());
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
  if (isPlain && !options.encodeHTML && !options.removeTrailingNewLines) return limitAccents(String(markup));
  const body = clean(String(markup), profile, options);
  if (options.removeTrailingNewLines) removeTrailingNewLines(body);
  const result = limitAccents(profile === 'flat' ? (body.textContent ?? '') : body.innerHTML);
  return options.encodeHTML ? encodeHTML(result) : result;
}

/** The text of the markup alone. */
export const sanitizeFlat = (markup?: string | null, options?: SanitizeOptions): string =>
  sanitize(markup, 'flat', options);

/** All that editors write stays, also blocks that nobody has announced yet. Forms go: a text must not ask for passwords. */
const storedText: Config = {
  ADD_TAGS: (name) => elements.has(name) || name === 'iframe' || name === '#comment' || isBlockName(name),
  ADD_ATTR: (name, element) => attributes.has(name) || editorAttributes.has(name) || isBlockName(element),
  FORBID_TAGS: ['form', 'template'],
};

/** A stored text for the editor, which stores it again, as elements of a document that loads and runs nothing. */
export const cleanForEditor = (markup: string): HTMLElement => purify(markup, storedText);

/** A stored text for its readers, in which nothing reaches beyond the text, as elements of such a document. */
export function cleanContent(markup: string): HTMLElement {
  const text = purify(markup, { ...storedText, FORBID_TAGS: ['form', 'template', '#comment'] });
  adaptForReaders(text);
  markStored(text);
  return text;
}

/** What widgets and blocks store that only some groups may read. Short texts are for everybody alike. */
export const forGroups = [
  'data-widget-visible-onlyif-groups',
  'data-widget-visible-unless-groups',
  'group-visibility-onlyif',
  'group-visibility-unless',
]
  .map((name) => `[${name}]:not([${name}=""])`)
  .join();

/** The styles that short texts keep. With others, such as columns in columns, a few words can freeze the window. */
const wordStyles =
  /^(?:color$|background|font|flex|object|text-(?:align|decoration|indent|transform|wrap)|vertical|line|letter|white|word|margin|padding|border|list|box-sizing|row-gap|column-gap|(?:min-|max-)?(?:width|height)$|float|clear|display)/;

/**
 * A box that keeps the shape of a picture with its padding. Once the picture no longer lies over that, it is a hole, unless
 * the picture is the box's own.
 */
const keepsShape = ({ position, paddingTop, paddingBottom, backgroundImage }: CSSStyleDeclaration) =>
  position !== '' && `${paddingTop}${paddingBottom}`.includes('%') && !backgroundImage.includes('url(');

function limitStyles(text: HTMLElement): void {
  for (const { style } of text.querySelectorAll<HTMLElement>('[style]')) {
    if (keepsShape(style)) {
      for (const name of ['padding-top', 'padding-bottom', 'height']) style.removeProperty(name);
    }
    for (const name of Array.from(style)) if (!wordStyles.test(name)) style.removeProperty(name);
  }
}

const isInShortTexts = (element: string) => element === 'mention-block' || !isBlockName(element);

function clean(markup: string, profile: SanitizeProfile, options: SanitizeOptions): HTMLElement {
  const basic = profile === 'basic';
  const kept = options.isShortText ? [...elements].filter(isInShortTexts) : elements;
  const frames = basic && options.allowIFrame;
  const isForAll = !basic || options.isShortText;
  const rules = {
    ALLOWED_TAGS: [
      ...(basic ? kept : ['#text']),
      ...(frames ? ['iframe'] : []),
      ...(options.allowComments ? ['#comment'] : []),
    ],
    ALLOWED_ATTR: basic ? [...attributes, ...(frames ? frameAttributes : [])] : [],
    ALLOW_DATA_ATTR: basic,
    ALLOW_ARIA_ATTR: false,
    FORBID_ATTR: options.isShortText ? ['id', 'name'] : [],
    FORBID_CONTENTS: droppedWithContent,
  };
  const body = purify(markup, rules, isForAll ? forGroups : undefined);
  if (basic) adaptForReaders(body);
  if (options.isShortText) {
    limitStyles(body);
    markStored(body);
  }
  return body;
}

function purify(markup: string, rules: Config, dropped?: string): HTMLElement {
  // Parsed as the content of a page, for a text that begins with `<frameset>` would take the whole page's place.
  const text = parseMarkup(markup);
  if (dropped) for (const part of text.querySelectorAll(dropped)) part.remove();
  const body = DOMPurify.sanitize(text, {
    ...rules,
    RETURN_DOM: true,
    ALLOWED_URI_REGEXP: isHarmless,
    ADD_URI_SAFE_ATTR: wordAttributes,
    // Drops ids such as "links" and "title", which links lead to.
    SANITIZE_DOM: false,
    // Drops texts such as "Old --> New" from attributes. They do harm only where drawings and formulas make browsers
    // read the same markup in two ways.
    SAFE_FOR_XML: /<(?:svg|math)/i.test(markup),
  }) as HTMLElement;
  for (const element of body.querySelectorAll('*')) {
    for (const attribute of [...element.attributes]) {
      if (isHandler(attribute) || holdsDrawing(attribute.value)) element.removeAttributeNode(attribute);
    }
  }
  for (const element of body.querySelectorAll<HTMLImageElement>('img[name], iframe[name]')) {
    // With a name, it takes the place of the document's own property, such as `document.cookie`.
    const takesPlace = element.name in Document.prototype || element.id in Document.prototype;
    if (takesPlace) element.removeAttribute('name');
  }
  return body;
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
