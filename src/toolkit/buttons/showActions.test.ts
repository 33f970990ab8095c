/*
 * Drives the real sheet through its buttons and through navigation, and checks how the promise
 * settles in each case.
 */
import { screen, waitFor } from '@testing-library/dom';
import { expect, test } from 'vitest';
import { navigationMgr } from '../../core/navigation/navigationMgr';
import { showActions } from './showActions';

const press = async (text: string) => (await screen.findByRole('button', { name: text })).click();

test('the sheet answers with the chosen result, null when cancelled, and the failure of an action', async () => {
  const choice = {
    title: 'Add a picture',
    actions: [
      { title: 'Take a photo', action: async () => 'photo' },
      { title: 'Choose a file', action: () => Promise.reject(new Error('no access')) },
    ],
  };
  const answers: [text: string, expected: unknown][] = [
    ['Take a photo', 'photo'],
    ['cancel', null],
    ['Choose a file', new Error('no access')],
  ];
  for (const [text, expected] of answers) {
    // Catching turns a rejection into a plain value, so one comparison serves results and
    // failures.
    const answer = showActions(choice).catch((error) => error);
    await press(text);
    expect(await answer).toEqual(expected);
    // The answer arrives before the sheet has faded out. Without this wait, the next round could
    // find two buttons of the same name.
    await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
  }
});

test('the sheet goes when the app leads to another page', async () => {
  const answer = showActions({ title: 'Add a picture', actions: [] });
  await screen.findByRole('dialog');
  // Each retry emits again, in case the sheet was not yet listening. Repeats do no harm, since the
  // sheet accepts one answer.
  await waitFor(() => {
    navigationMgr.emit('onNavigate', { page: { id: 'profile', show: () => {} } });
    expect(screen.queryByRole('dialog')).toBeNull();
  });
  expect(await answer).toBeNull();
});
