/*
 * Renders MessageList from messages that lack most of their fields and checks which of them still
 * leave text on the page, and what stands there when none does.
 */
import { render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { Conversation, Message } from '../../core/records/conversation';
import { ReadingPlace } from '../ReadingPlace';
import { MessageList } from './MessageList';

/** Shows messages that say no more than this. */
function show(...messages: object[]) {
  const data = messages.map((message, index) => ({
    id: `m${index}`,
    created: new Date(Date.UTC(2027, 0, 1, 8, 10 * index)).toISOString(),
    ...message,
  }));
  const conversation = { id: 'c', type: 'group', messages: { data: data as Message[] } } as Conversation;
  render(<MessageList conversation={conversation} firstNew="m1" place={new ReadingPlace('bottom')} />);
  return screen.queryAllByRole('listitem').map((post) => post.querySelector('.parts')?.textContent?.trim());
}

test('messages show what they have, whatever else is missing', () => {
  const plan = { name: 'plan.x', resourceInfo: { url: '/plan.x', format: null } };
  // Only the second and third can be drawn: the first has no parts, and the last names a picture
  // but has no attachment.
  const texts = show(
    {},
    { parts: [{ body: 'Hello' }] },
    { parts: [{ attachment: plan }] },
    { parts: [{ mimeType: 'image/png' }] },
  );
  expect(texts).toEqual(['Hello', 'plan.x']);
  // The line goes between two messages, and here m1 is the first one drawn.
  expect(document.querySelector('.unread-separator')).toBe(null);
});

test('a conversation in which nothing can be shown is about to begin', () => {
  expect(show({ parts: [] })).toEqual([]);
  expect(document.querySelector('.blankslate')).not.toBe(null);
});
