/*
 * Renders the conversation list and the chooser with Testing Library, and checks the texts that
 * describe messages by calling their functions directly. The show helper mounts a list with fixed
 * paging and a new reading place, and hands back the spy that hears of choices. Before each test
 * the platform flag and the signed-in user are set, since both are shared by the modules under
 * test.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import type { Conversation, Message } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { ReadingPlace } from '../ReadingPlace';
import { ConversationList } from './ConversationList';
import { ConversationListChooser } from './ConversationListChooser';
import { getPreview, getSpokenPreview } from './describeMessage';

const ada = { id: 'ada', firstName: 'Ada', lastName: 'Okafor' };
const text = (body: string, mimeType = 'text/plain') => ({ mimeType, body });
const file = (mimeType: string, url?: string) => ({
  mimeType,
  attachment: { resourceInfo: url ? { url } : undefined },
});
/**
 * A case that passes parts as undefined really removes them, because the spread copies that value
 * over the default.
 */
const write = (message: Partial<Message>): Message => ({ created: '', parts: [text('Hello')], ...message });
const conversation = (id: string, more: Partial<Conversation> = {}): Conversation => ({
  id,
  type: 'group',
  installationID: 'chat',
  participantIDs: [],
  created: '',
  ...more,
});

beforeEach(() => {
  vel.mobile = false;
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('ada');
  vi.spyOn(authMgr, 'getUser').mockReturnValue(ada as ReturnType<typeof authMgr.getUser>);
});

const photo = 'widget.chat.inbox.attachment.image';
// A sender other than ada who comes without a user record reads as deleted, while a message with
// no sender at all gets no name. Missing parts give an empty preview, and a part without a MIME
// type counts as plain text. HTML loses its tags and has its entities decoded.
test.each<[string, string, Message]>([
  [
    `Ada: Look «${photo}»`,
    `author.you: Look ${photo}`,
    write({ senderID: 'ada', parts: [text('Look'), file('image/png', '/a')] }),
  ],
  ['user.deleted: Hello', 'user.deleted: Hello', write({ senderID: 'gone' })],
  ['Hello', 'last-message:  Hello', write({})],
  ['R&D wins', 'R&D wins', write({ parts: [text('<p>R&amp;D <b>wins</b></p>', 'text/html')] })],
  ['', '', write({ senderID: 'ada', parts: [file('application/pdf')] })],
  ['', '', write({ parts: undefined })],
  ['Old', 'Old', write({ parts: [{ body: 'Old' } as Message['parts'][number]] })],
  [`${'word '.repeat(20)}[...]`, 'word', write({ parts: [text('word '.repeat(30))] })],
])('a list shows "%s"', (shown, spoken, message) => {
  expect(getPreview(message)).toBe(shown);
  expect(getSpokenPreview(message)).toContain(spoken);
});

/** Shows conversations as an inbox does; returns what people choose. */
function show(conversations: Conversation[], selectedID?: string) {
  const onSelect = vi.fn();
  // With hasMore off there is no further page to ask for, so loadMore can do nothing.
  const pages = { hasMore: false, isLoading: false, hasFailed: false, loadMore: () => {} };
  const place = new ReadingPlace('top');
  const shown = { conversations, selectedID, onSelect, pages, place };
  render(<ConversationList {...shown} isAwaited={false} isLoadingMore={false} />);
  return onSelect;
}

test('a badge says how much is unread, as far as the server tells', () => {
  // The three conversations share a count of 3, so the differences come from the marker alone:
  // none shows the count, number 9 with hasMore shows 9+, and a label replaces the number. The
  // conversation without a count has no badge, hence the undefined.
  const unreadMarkers = [undefined, { number: 9, hasMore: true }, { number: 9, label: 'many' }];
  show([
    conversation('read'),
    ...unreadMarkers.map((unreadMarker, index) =>
      conversation(`c${index}`, { unreadMessagesCount: 3, unreadMarker }),
    ),
  ]);
  const badges = screen
    .getAllByRole('listitem')
    .map((row) => row.querySelector('.unread-count')?.textContent);
  expect(badges).toEqual([undefined, '3', '9+', 'many']);
});

test('a row is chosen by click and by key, and the open one is marked', () => {
  const onSelect = show([conversation('a'), conversation('b')], 'a');
  const [first, second] = screen.getAllByRole('listitem');
  expect([first.className, second.className].map((name) => name.includes('selected'))).toEqual([true, false]);
  // The click lands on a child of the row, so the list has to find the row around it to learn the
  // id.
  fireEvent.click(second.firstElementChild as Element);
  fireEvent.keyDown(first, { key: 'Enter' });
  // This is the letter key, not the id of a row; it triggers nothing. Enter on the first row
  // counts although that row is already selected, so the calls are b and then a.
  fireEvent.keyDown(first, { key: 'a' });
  expect(onSelect.mock.calls).toEqual([['b'], ['a']]);
});

test('the chooser names the chosen list, tells of it, follows the arrow keys, and closes by a click beside it', () => {
  const onChange = vi.fn();
  render(<ConversationListChooser selected="inbox" onChange={onChange} />);
  const button = screen.getByRole('button');
  expect(button.textContent).toBe('widget.chat.inbox.conversation-chooser.inbox');
  fireEvent.click(button);
  const [, archive] = screen.getAllByRole('option');
  // This relies on opening having focused inbox: from index 0 the key leads to archive at 1. Had
  // the focus stayed on the button, the same key would have reached only inbox.
  fireEvent.keyDown(document.activeElement as Element, { key: 'ArrowDown' });
  expect(document.activeElement).toBe(archive);
  fireEvent.click(document.body);
  expect(button.getAttribute('aria-expanded')).toBe('false');
  // The element found earlier is still mounted after closing, so it can be clicked. One call in
  // all shows that the arrow key moved the focus without choosing.
  fireEvent.click(archive);
  expect(onChange.mock.calls).toEqual([['archive']]);
});
