/*
 * Turns conversations written as short scripts into stored ones. Each script goes through store,
 * which resolves logins to ids and has the text cut into dated messages; the read marks are picked
 * from these messages, so they have to exist first. Ids are derived from names and positions, and
 * times count back from the given now.
 */
import type { MessagePart } from '../../../src/core/records/conversation';
import { type GroupName, groupID } from '../groups';
import { chance, idOf } from '../ids';
import type { Person, StoredConversation, StoredMessage } from '../World';
import { colleagues } from './colleagues';
import { directID } from './conversations';
import { createHandover } from './handover';
import { ownFilePart, textPart } from './messageParts';
import { teams } from './teams';
import type { WrittenConversation } from './WrittenConversation';

const minute = 60_000;
const hour = 60 * minute;

/** "author: [picture name] words"; the brackets are often missing. */
const lineForm = /^([\w-]+): (?:\[(\w+) ?([^\]]*)\] ?)?(.*)$/;

/** The conversations of the company, most of them Ada's. */
export function createConversations(people: Person[], now: Date): StoredConversation[] {
  const idByLogin = new Map(people.map(({ login, id }) => [login, id]));
  // Who is no longer there keeps the id.
  const findID = (login: string) => idByLogin.get(login) ?? idOf(`person ${login}`);
  return [...colleagues, ...teams, createHandover()].map((written) => store(written, findID, now));
}

function store(
  written: WrittenConversation,
  findID: (login: string) => string,
  now: Date,
): StoredConversation {
  const { title, admins = '', groups = '', chat = 'chat', unread = 0, muted, archived } = written;
  const reader = findID('ada');
  const others = split(written.with).map(findID);
  const installationID = idOf(`page ${chat}`);
  const isGroup = others.length > 1;
  // A group's id comes from its members as written, so the same logins in another order make
  // another conversation. directID sorts its two people, which lets findDirect arrive at the same
  // id.
  const id = isGroup
    ? idOf(`conversation ${written.with}`)
    : directID(installationID, reader, others[0] ?? '');
  const messages = writeMessages(written, id, findID, now);
  const readBy = (person: string): [string, string] => {
    const isNew = person === reader ? unread : 0;
    // With 8 messages and 3 unread, at(-4) is the fifth, and the three after it are new to the
    // reader. The others have read up to the last one.
    return [person, messages.at(-1 - isNew)?.created ?? ''];
  };
  return {
    id,
    installationID,
    type: isGroup ? 'group' : 'direct',
    participantIDs: [...split(groups).map((name) => groupID(name as GroupName)), reader, ...others],
    adminIDs: new Set(split(admins).map(findID)),
    title,
    created: messages[0]?.created ?? now.toISOString(),
    messages,
    readUntil: new Map([reader, ...others].map(readBy)),
    mutedBy: new Set(muted ? [reader] : []),
    archivedBy: new Set(archived ? [reader] : []),
  };
}

/**
 * Without the filter, a missing list would yield one nameless login.
 */
const split = (names: string) => names.split(' ').filter(Boolean);

/** The lines as messages, whose times go back from that of the last one. */
function writeMessages(
  { text, ago, pause = 24 }: WrittenConversation,
  conversationID: string,
  findID: (login: string) => string,
  now: Date,
): StoredMessage[] {
  let time = now.getTime() - ago * hour;
  return text
    .trim()
    .split('\n')
    .reverse()
    .flatMap((line, index): StoredMessage[] => {
      const [, author = '', kind, name = '', words = ''] = lineForm.exec(line.trim()) ?? [];
      // A blank line stands for a pause, and so does a line that lineForm doesn't match.
      if (!author) {
        time -= pause * hour;
        return [];
      }
      const created = new Date(time).toISOString();
      // The index counts from the end, blank lines included: a line added at the end changes the
      // ids of the earlier messages.
      const id = idOf(`message ${conversationID} ${index}`);
      time -= (1 + chance(id) * 12) * minute;
      return [{ id, senderID: findID(author), created, parts: writeParts(kind, name, words) }];
    })
    .reverse();
}

function writeParts(kind: string | undefined, name: string, words: string): MessagePart[] {
  if (kind === 'html') return [textPart(words, 'text/html')];
  return [...(kind ? [ownFilePart(name)] : []), ...(words ? [textPart(words)] : [])];
}
