import { parseMarkup } from '../../../core/dom/parseMarkup';
import { storageMgr } from '../../../core/storage/storageMgr';
import { randomText } from '../../../core/util/randomText';

const KEY = 'last_copied_text';

interface Copy {
  /** Keeps others from writing another text with the same print. */
  salt: string;
  print: string;
}

/** Clipboards add a frame to the markup, and change the ends of its lines. */
function readMarkup(copied: string): string {
  const body = parseMarkup(copied);
  for (const element of body.querySelectorAll('meta')) element.remove();
  // Found in the string, a comment could end elsewhere than for browsers, and hide what is pasted.
  const comments = document.createTreeWalker(body, NodeFilter.SHOW_COMMENT);
  const found: Node[] = [];
  while (comments.nextNode()) found.push(comments.currentNode);
  for (const comment of found) (comment as Comment).remove();
  return body.innerHTML.replace(/\s/g, '');
}

function takePrint(text: string, salt: string): string {
  const print = [0, 0];
  for (const letter of salt + text) {
    const code = letter.codePointAt(0) as number;
    print[0] = Math.imul(print[0] ^ code, 0x9e3779b1) ^ (print[1] >>> 15);
    print[1] = Math.imul(print[1] ^ code, 0x85ebca77) ^ (print[0] >>> 13);
  }
  return print.join();
}

/** Remembers what an editor has copied, for all tabs. The text itself isn't stored. */
export function rememberCopy(copied: string): void {
  const salt = randomText(16);
  storageMgr.setItem(KEY, { salt, print: takePrint(readMarkup(copied), salt) } satisfies Copy);
}

/** Whether an editor of this client has copied this text, and none another one since. Foreign pages can mark theirs as such. */
export function isLastCopy(pasted: string): boolean {
  const last = storageMgr.getItem<Copy>(KEY);
  return last?.print === takePrint(readMarkup(pasted), last?.salt ?? '');
}
