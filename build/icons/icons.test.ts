/*
 * Puts characters and names into one list, in which an entry that occurs twice fails the test.
 */
import { expect, test } from 'vitest';
import { glyphs } from './glyphs.ts';

test('each picture of the icon font has its own character and its own names', () => {
  // The prefix keeps a one-letter name apart from an equal character.
  const taken = glyphs.flatMap(({ char, names }) => [char, ...names.map((name) => `name ${name}`)]);
  expect(taken.filter((entry, position) => taken.indexOf(entry) !== position)).toEqual([]);
});
