import type { Plugin } from '../plugins/Plugin';

/** What the engine's commands change on an element. */
const looks = ['class', 'style', 'data-mce-style'];

/**
 * Keeps the looks of the places in widgets that are written in. The engine takes them for a part of the text: it would
 * align them, which isn't stored, and take away the classes by which a widget finds its text.
 */
export const keepFrames: Plugin = ({ editor }) => {
  const read = (place: Element) => looks.map((name) => place.getAttribute(name));
  let former: [place: Element, looks: (string | null)[]][] = [];

  editor.on('BeforeExecCommand', ({ command }) => {
    // Runs within the others.
    if (command === 'mceFocus') return;
    const places = editor.dom.select('[contenteditable="false"] [contenteditable="true"]');
    former = places.map((place) => [place, read(place)]);
  });
  editor.on('ExecCommand', ({ command }) => {
    if (command === 'mceFocus') return;
    const changed = former.filter(([place, kept]) => read(place).join() !== kept.join());
    for (const [place, kept] of changed) {
      for (const [index, name] of looks.entries()) editor.dom.setAttrib(place, name, kept[index]);
    }
    // The toolbar has seen what is gone again.
    if (changed.length) editor.nodeChanged();
  });
};
