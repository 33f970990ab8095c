/*
 * Loads the dialogs for both widget types and checks that the message keys they use exist in the
 * English resources, and that each dialog's heading is among its own messages.
 */
import { expect, test } from 'vitest';
import { commonConfigMessages } from '../frame/dialogTexts';
import { widgetDialogs } from './widgetDialogs';

const files = import.meta.glob<Record<string, string>>('../../resources/en_US/**/*.json', {
  eager: true,
  import: 'default',
});
/**
 * Merges the files into one flat table, so a key counts as present whichever file defines it.
 */
const texts = Object.assign({}, ...Object.values(files));

const types = ['list', 'tiles'];
const dialogs = await Promise.all(Object.values(widgetDialogs).flatMap((load) => types.map(load)));

test('every message of the dialogs has a text', () => {
  const messages = [commonConfigMessages, ...dialogs.map((dialog) => dialog.messages)];
  const keys = messages.flatMap((table) => Object.values(table));
  expect(keys.filter((key) => !Object.hasOwn(texts, key))).toEqual([]);
  expect(dialogs.filter(({ heading, messages }) => !messages[heading])).toEqual([]);
});
