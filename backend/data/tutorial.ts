/*
 * Builds the pages of the introduction from short English and German texts. `part` turns a picture
 * name and two title-and-content pairs into one page, and `tutorial` lists the pages.
 */
import type { TutorialPart } from '../../src/core/records/branch';
import { picture } from '../pictures/addresses';

/**
 * English and German share this shape, so `part` tells them apart by their order alone; swapped
 * arguments would still compile.
 */
type Text = [title: string, content: string];

/**
 * The content is put into the paragraph as it stands, without escaping, so a text must be valid
 * HTML itself.
 */
const part = (image: string, [title, content]: Text, [titel, inhalt]: Text): TutorialPart => ({
  contents: {
    en_US: { title, content: `<p>${content}</p>`, image: picture(image) },
    de_DE: { title: titel, content: `<p>${inhalt}</p>`, image: picture(image) },
  },
});

/** What new colleagues are told about the app. */
export const tutorial: TutorialPart[] = [
  part(
    'plant-dawn',
    [
      'Good to have you here',
      'News from all plants comes first, every morning. Like it, comment on it, or keep it for later.',
    ],
    [
      'Schön, dass du da bist',
      'Jeden Morgen stehen hier zuerst die Neuigkeiten aus allen Werken. Like sie, kommentiere sie oder merk sie dir für später.',
    ],
  ),
  part(
    'canteen-bowl',
    ['Everything has its page', 'Shift plan, canteen, travel expenses: look into the menu, or search.'],
    ['Alles hat seine Seite', 'Schichtplan, Kantine, Reisekosten: Schau ins Menü, oder such danach.'],
  ),
  part(
    'bikes',
    [
      'Ask your colleagues',
      'Find them in “Who’s who” and write to them in the chat. Everybody was new here once.',
    ],
    [
      'Frag die anderen',
      'Du findest sie unter „Wer ist wer“ und kannst ihnen im Chat schreiben. Neu waren hier alle mal.',
    ],
  ),
];
