/*
 * Renders a small component on `useLoadedList` with a server that counts a person it doesn't send.
 */
import { render, screen } from '@testing-library/react';
import { test } from 'vitest';
import { useLoadedList } from './useLoadedList';

const everybody = [{ id: 'Ada' }, null, { id: 'Erik' }, { id: 'Jana' }];

async function request(offset: number) {
  // Offset 0 gives Ada and Erik, so the next offset is 2, where Erik comes again with Jana.
  const page = everybody.slice(offset, offset + 3);
  return { data: page.filter((person) => person !== null), total: everybody.length };
}

function People() {
  const { loaded, foot } = useLoadedList<{ id: string }>(request, '');
  return (
    <div>
      <p>{loaded?.entries.map(({ id }) => id).join(' ')}</p>
      <div ref={foot} />
    </div>
  );
}

test('who comes again with the next page, for the server left somebody out before, is listed once', async () => {
  render(<People />);
  await screen.findByText('Ada Erik Jana');
});
