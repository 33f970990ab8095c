/*
 * Checks the display names of people, groups and conversations, and the initials drawn from a
 * conversation's title. Texts come back as their keys here, so an expected value such as `someone`
 * is the key of the fallback text. The cases cover which source of a name wins, and that markup
 * and encoded characters in names do no more than show as text.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import type { Conversation } from '../../core/records/conversation';
import { authMgr } from '../../core/session/authMgr';
import { groupName, name, nameConversation } from './names';
import { getConversationPic } from './pictures';

const ada = { id: 'ada', firstName: 'Ada', lastName: 'Lindqvist' };
/**
 * The reader comes first among the participants, so a lookup that took the first one instead of
 * skipping the reader's id would fail.
 */
const direct: Conversation = {
  id: 'c',
  type: 'direct',
  installationID: 'chat',
  participantIDs: ['me', 'ada'],
  participants: { data: [{ id: 'me', firstName: 'Me' }, ada], total: 2 },
  created: '',
};

beforeEach(() => {
  vi.spyOn(authMgr, 'getUserId').mockReturnValue('me');
});

test('people are called by their names', () => {
  expect([name(ada), name({ id: 'x' }), name({ id: 'x' }, null), name({ id: 'x' }, 'Guest')]).toEqual([
    'Ada Lindqvist',
    'someone',
    '',
    'Guest',
  ]);
  expect(name({ id: 'x', profile: { firstName: 'Siobhán', lastName: 'O&#39;Brien' } })).toBe(
    "Siobhán O'Brien",
  );
  // Whatever a name says once it is decoded, it stays a text.
  expect(name({ id: 'x', firstName: '&lt;i&gt;' }, { wrapParameter: true })).toBe('<bdi>&lt;i&gt;</bdi>');
});

// Rows run from the strongest source to the weakest: the conversation's own title, the title for
// everybody, the given fallback, the group text, the partner's name. The no-break space follows
// all but the fallback, unless it is switched off.
test.each<[string, Partial<Conversation>, Parameters<typeof nameConversation>[1]]>([
  ['Night shift\u00a0', { settings: { title: ' Night <b>shift</b> ' }, meta: { title: 'Other' } }, {}],
  ['Plan fdp.exe\u00a0', { settings: { title: 'Plan \u202Efdp.exe' } }, {}],
  ['Other', { meta: { title: 'Other' } }, { noTrailingWhitespace: true }],
  ['', { meta: { title: 'Other' } }, { metaTitleAllowed: false, fallback: '' }],
  ['widget.chat.conversation.default-group-title\u00a0', { type: 'group' }, {}],
  ['Ada Lindqvist\u00a0', {}, {}],
])('a conversation is called "%s"', (expected, change, options) => {
  expect(nameConversation({ ...direct, ...change }, options)).toBe(expected);
});

test('a group without a title is unknown to the reader', () => {
  const group = { id: 'g', name: '', lastName: '' };
  expect([groupName(group), groupName(group, true)]).toEqual([
    '',
    'widget.chat.group-settings.member.unknown-group-name',
  ]);
  expect(groupName({ ...group, name: 'R&D <img src=x onerror=alert(1)>' })).not.toContain('onerror');
});

test('a conversation of two shows the initials and the colour of the other person', () => {
  // The title is split at its first space into "Ada" and "van der Berg", hence "Av" and not "AB".
  const picture = getConversationPic({ ...direct, meta: { title: 'Ada van der Berg' } }, 32);
  expect([picture.textContent, picture.dataset.userId]).toEqual(['Av', 'ada']);
  expect(getConversationPic({ ...direct, meta: { title: 'someone' } }).textContent).toBe('s');
  expect(getConversationPic({ ...direct, type: 'group' }).className).toBe('user-pic vel-icon group');
});
