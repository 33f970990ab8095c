/*
 * Checks message previews, unread badges, list selection and the chooser through objects that are
 * built directly and asked for their elements. The helpers at the top make small records whose
 * fields each case overrides, and the hook before each test sets a desktop with ada signed in. The
 * expected texts contain translation keys, since i18n gives those back here.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Conversation, Message } from '../../core/records/conversation';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { ConversationList } from './ConversationList';
import { ConversationListChooser } from './ConversationListChooser';
import { getPreview, getSpokenPreview } from './describeMessage';
import { List, type ListOptions } from './List';

const ada = { id: 'ada', firstName: 'Ada', lastName: 'Okafor' };
const text = (body: string, mimeType = 'text/plain') => ({ mimeType, body });
const file = (mimeType: string, url?: string) => ({
  mimeType,
  attachment: { resourceInfo: url ? { url } : undefined },
});
/**
 * The spread comes last, so a case can replace the default greeting as well as add a sender.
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
  // The flag is shared, mutable state, and the selection test needs the desktop behavior: on
  // phones List marks no row and passes on repeated taps.
  vel.mobile = false;
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('ada');
  vi.spyOn(authMgr, 'getUser').mockReturnValue(ada as ReturnType<typeof authMgr.getUser>);
});

const photo = 'widget.chat.inbox.attachment.image';
// Each case holds the preview, a part of the spoken text, and the message. Without a sender the
// spoken text has two spaces, as the empty author stands between them. The long case has 30 times
// 5 characters, 150 in all, of which the preview keeps 20 times 5, the limit of 100, before its
// mark.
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
  [`${'word '.repeat(20)}[...]`, 'word', write({ parts: [text('word '.repeat(30))] })],
])('a list shows "%s"', (shown, spoken, message) => {
  expect(getPreview(message)).toBe(shown);
  expect(getSpokenPreview(message)).toContain(spoken);
});

// The count decides whether there is a badge, the marker what it says: 12 unread with number 9 and
// hasMore give 9+, and a label wins over the number.
test.each<[string | undefined, Partial<Conversation>]>([
  [undefined, {}],
  ['3', { unreadMessagesCount: 3 }],
  ['9+', { unreadMessagesCount: 12, unreadMarker: { number: 9, hasMore: true } }],
  ['many', { unreadMessagesCount: 12, unreadMarker: { number: 9, label: 'many' } }],
])('a badge says "%s"', (label, more) => {
  const row = new ConversationList()._renderListItem(conversation('c', more));
  expect(row?.querySelector('.unread-count')?.textContent).toBe(label);
});

test('on desktops one row is selected, keeps that when it is drawn anew, and is chosen once', () => {
  const callback = vi.fn();
  const list = new ConversationList({ onSelect: { callback }, blankSlate: 'Nothing' });
  const selected = () => list.getWidget().querySelector('.selected')?.getAttribute('data-conversation-id');
  list.refresh([conversation('a'), conversation('b')]);
  expect(selected()).toBe('a');
  // The first refresh selects a, so clicking it tells nobody. The first click on b selects and
  // reports it, and the second finds it selected already, which leaves one call.
  for (const id of ['a', 'b', 'b']) list.findItemByID(id)?.click();
  expect(callback.mock.calls).toEqual([['b']]);

  const untouched = list.findItemByID('a');
  // Without the flag for staying in place, the updated row moves to the top. The selection goes by
  // id, so it stays with b.
  list.updateListItem(conversation('b', { meta: { title: 'New' } }));
  expect([selected(), list.findItemByID('a')]).toEqual(['b', untouched]);
  expect(list.getWidget().firstElementChild?.textContent).toContain('New');
  for (const id of ['a', 'b']) list.removeListItem({ id });
  expect(list.getWidget().textContent).toBe('Nothing');
});

test('a list refuses a choice that nobody can hear of', () => {
  // The cast gets an object without a callback past the type check, so that the check in the
  // constructor is what answers.
  const options = { onSelect: {} } as ListOptions;
  expect(() => new List(options)).toThrow('The onSelect callback method must be callable!');
});

test('the chooser names the chosen list, tells of it, follows the arrow keys, and closes by a click beside it', () => {
  const onChange = vi.fn();
  const { widget } = new ConversationListChooser({ selected: 'inbox', onChange, parent: document.body });
  const [button] = widget.querySelectorAll('button');
  const isOpen = () => widget.querySelector('.dropdown')?.classList.contains('open');
  button.click();
  expect(isOpen()).toBe(true);
  widget.querySelector<HTMLElement>('[data-value="inbox"]')?.focus();
  // The event has to bubble, because the key listener sits on an element around the focused
  // option.
  document.activeElement?.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowDown', bubbles: true }));
  expect(document.activeElement).toBe(widget.querySelector('[data-value="archive"]'));
  document.body.click();
  expect(isOpen()).toBe(false);
  // The options stay in the DOM while the list is closed, so a click from code still reaches one.
  // The single call expected below also shows that opening, moving the focus and closing choose
  // nothing.
  widget.querySelector<HTMLElement>('[data-value="archive"]')?.click();
  expect(button.textContent).toBe('widget.chat.inbox.conversation-chooser.archive');
  expect(onChange.mock.calls).toEqual([['archive']]);
});
