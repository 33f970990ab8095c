import { domUtil } from '../../../core/dom/domUtil';

/** What stands before a numbered entry; bullets have none. */
interface Numbering {
  number: number;
  /** As lists name it: "1", "a", "A", "i" or "I". */
  type: string;
}

interface OpenList {
  level: number;
  element: HTMLElement;
  last?: Numbering;
}

const romanDigits: Record<string, number> = { i: 1, v: 5, x: 10, l: 50, c: 100 };

function readRoman(letters: string): number {
  const digits = [...letters].map((letter) => romanDigits[letter]);
  return digits.reduce((sum, digit, index) => sum + (digit < digits[index + 1] ? -digit : digit), 0);
}

/** Reads "2.", "b)" or "iv."; letters are bullets unless a sign follows. What came before tells the letter "i" from a one. */
function readNumbering(mark: string, former?: Numbering): Numbering | undefined {
  const [, digits, letters] = /(\d+)\W*$|([a-z]+)[.:)]+$/i.exec(mark.trim()) ?? [];
  if (digits) return { number: Number(digits), type: '1' };
  if (!letters) return undefined;
  const small = letters.toLowerCase();
  const begun = former?.type.toLowerCase() ?? (small.length > 1 || small === 'i' ? 'i' : 'a');
  const type = begun === 'i' && /^[ivxlc]+$/.test(small) ? 'i' : 'a';
  const number =
    type === 'i' ? readRoman(small) : (small.length - 1) * 26 + small.charCodeAt(0) - 'a'.charCodeAt(0) + 1;
  return { number, type: small === letters ? type : type.toUpperCase() };
}

function createList(numbering?: Numbering): HTMLElement {
  if (!numbering) return domUtil.createEl('ul');
  const { number, type } = numbering;
  return domUtil.createEl('ol', null, null, {
    type: type === '1' ? null : type,
    start: number === 1 ? null : number,
  });
}

const continues = (next: Numbering | undefined, last: Numbering | undefined) =>
  next?.type === last?.type && (!next || next.number === Number(last?.number) + 1);

/** Word processors break their lines anywhere, also within a style. */
const readStyle = (element: Element) => (element.getAttribute('style') ?? '').replace(/\s+/g, '');

/**
 * Makes lists of those that word processors write, as paragraphs with a level which begin with a sign or number. Each entry
 * keeps its number, also when other paragraphs stand between them.
 */
export function makeLists(pasted: HTMLElement): void {
  const known = new Map<string, Numbering | undefined>();
  let open: OpenList[] = [];
  for (const line of pasted.querySelectorAll('p[style*="mso-list"]')) {
    if (!readStyle(line).includes('mso-list:')) continue;
    const [name = '', digit = 1] = /mso-list:[^;]*level(\d)/.exec(readStyle(line)) ?? [];
    const level = Number(digit);
    const mark = [...line.querySelectorAll('[style]')].find((part) =>
      readStyle(part).includes('mso-list:Ignore'),
    );
    const numbering = readNumbering(mark?.textContent ?? '', known.get(name));
    known.set(name, numbering);
    mark?.remove();

    open = line.previousElementSibling === open[0]?.element ? open.filter((list) => list.level <= level) : [];
    let list = open.at(-1);
    if (list?.level === level && !continues(numbering, list.last)) {
      open.pop();
      list = open.at(-1);
    }
    if (list?.level !== level) {
      const above = list?.element.lastElementChild;
      list = { level, element: createList(numbering) };
      open.push(list);
      if (above) above.append(list.element);
      else line.before(list.element);
    }
    list.last = numbering;
    domUtil.createEl('li', null, null, null, list.element).append(...line.childNodes);
    line.remove();
  }
}
