import type { Plugin } from './Plugin';

const commands = ['InsertUnorderedList', 'InsertOrderedList', 'mceApplyTextcolor', 'mceRemoveTextcolor'];

const isVisible = (node: Node) => Boolean(node.textContent?.trim()) && !['UL', 'OL'].includes(node.nodeName);

/** The colour of a list item's text, if all of it has the same. */
function findColour(item: HTMLElement): string {
  let element = item;
  while (true) {
    const [only, ...others] = [...element.childNodes].filter(isVisible);
    if (others.length || only?.nodeType !== Node.ELEMENT_NODE) return '';
    element = only as HTMLElement;
    if (element.style.color) return element.style.color;
  }
}

/** Gives bullets and numbers the colour of their text. */
export const listColours: Plugin = ({ editor }) => {
  editor.on('ExecCommand', ({ command }) => {
    if (!commands.includes(command)) return;
    const list = editor.selection.getNode().closest('ul, ol');
    for (const item of list?.querySelectorAll('li') ?? []) {
      editor.dom.setStyle(item, 'color', findColour(item));
    }
  });
};
