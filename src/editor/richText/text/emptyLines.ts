import { formats, isEmptyLine } from './places';

/** On elements that are stored empty: readers don't see them, but the engine gives them a line. */
export const STORED_EMPTY = 'data-stored-empty';

/** Finds what is empty in a stored text that will be shown. What has no attributes either is good for nothing. */
export function markEmptyElements(text: ParentNode): void {
  for (const element of text.querySelectorAll('p:empty, div:empty')) {
    if (element.hasAttributes()) element.setAttribute(STORED_EMPTY, '');
    else element.remove();
  }
}

const BLANK = '\u00a0';
const lines = 'p, h1, h2, h3, h4, h5, h6, div';
/** Boxes with settings are parts of widgets and blocks, such as a title, and may be empty. */
const isPart = ({ localName, attributes }: Element) =>
  localName === 'div' && [...attributes].some(({ name }) => /^(?:contenteditable|data-(?!mce-))/.test(name));

const showsNothing = (line: Element) =>
  !line.textContent?.replace(/[\uFEFF\t\n\r ]/g, '') && !line.querySelector(`:not(br, ${formats})`);

/** Puts the place of a caret where `fillLine` has put a blank, which would indent what is written there. */
export function openLines(text: ParentNode): void {
  for (const line of text.querySelectorAll(lines)) {
    const isBlank = line.textContent === BLANK && !line.childElementCount && !isPart(line);
    if (isBlank) line.innerHTML = '<br data-mce-bogus="1">';
  }
}

/** Puts a blank in the place of the caret, without which readers would not see the line. */
function fillLine(line: Element): void {
  // The engine's note that the next words are bold.
  const nextFormat = line.querySelector('#_mce_caret');
  nextFormat?.remove();
  const end = [...line.querySelectorAll('br')].at(-1);
  if (end) end.replaceWith(BLANK);
  else if (nextFormat) line.append(BLANK);
}

/** Lets a copy that will be stored show the empty lines of its writer, and no others. */
export function storeEmptyLines(text: ParentNode): void {
  for (const element of text.querySelectorAll(`[${STORED_EMPTY}]`)) {
    if (isEmptyLine(element)) element.replaceChildren();
    element.removeAttribute(STORED_EMPTY);
  }
  for (const line of text.querySelectorAll(lines)) {
    if (isPart(line) || !showsNothing(line)) continue;
    // The card of a portfolio says where to write only while it holds nothing.
    if (line.matches('[data-panel-description] > :only-child')) line.remove();
    else fillLine(line);
  }
}
