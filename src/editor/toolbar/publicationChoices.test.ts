/*
 * Checks which settings of a post a save sends, when there is something unsaved, whom a new post
 * notifies and when a shared link is missing. The cases start from one channel and one stored
 * post. `change` turns these into choices as the toolbar does, then puts the changes of the case
 * on top.
 */
import { expect, test } from 'vitest';
import type { Channel } from '../../core/records/post';
import {
  completePost,
  createChoices,
  type EditedPost,
  getChangedSettings,
  haveSettingsChanged,
  lacksSharedLink,
  type PublicationChoices,
} from './publicationChoices';

const channel: Channel = {
  id: 'c',
  pluginID: 'news',
  contentType: 'articles',
  commentingAllowed: true,
  commentingEnabledDefault: true,
  sharingAllowed: true,
  sharingEnabledDefault: true,
  notificationChannelsAllowed: ['push', 'email'],
  notificationChannelsDefault: ['push'],
};
/**
 * Differs from `channel` in its visibility alone, which makes a new post send a link in the cases
 * below.
 */
const open = { ...channel, visibleInPublicArea: true };
const own = 'https://kesmo.example/openlink/content/news/article/p';
const elsewhere = 'https://other.example/';
/**
 * Says nothing about comments, so the channel's default has to count when a case switches them
 * off.
 */
const stored: EditedPost = { id: 'p', updated: '2026-01-01', channel: open, sharingURLs: { default: own } };

/** What a save sends after these changes, and whether there is anything unsaved. */
function change(given: EditedPost, changes: Partial<PublicationChoices> = {}) {
  // The choices must be made from the completed post, because they are compared with that same
  // post afterwards.
  const post = completePost(given);
  const choices = { ...createChoices(post), ...changes };
  return {
    sent: getChangedSettings(post, choices),
    hasChanged: haveSettingsChanged(post, choices),
    post,
    choices,
  };
}
/**
 * The links are sent as JSON text, so the expected string has to match to the letter.
 */
const link = (address: string) => ({ sharingURLs: JSON.stringify({ default: address }) });

// Each row has a name, a post, the changes, what is sent and whether anything is unsaved. The last
// two can differ: an untouched stored post sends its link along, yet has nothing unsaved.
test.each<[string, EditedPost, Partial<PublicationChoices>, object, boolean]>([
  ['a new post', { channel }, {}, {}, false],
  ['a new post that everybody may see', { channel: open }, {}, link(''), false],
  ['a stored post', stored, {}, link(own), false],
  [
    'a post without the comments that its channel has',
    { ...stored, commentingEnabled: false },
    {},
    link(own),
    false,
  ],
  [
    'a post that loses its comments',
    stored,
    { commentingEnabled: false },
    { commentingEnabled: false, ...link(own) },
    true,
  ],
  ['a post that is no longer shared', stored, { sharingEnabled: false }, { sharingEnabled: false }, true],
  [
    'a post that leads elsewhere',
    stored,
    { sharingKind: 'url', sharingURL: elsewhere },
    link(elsewhere),
    true,
  ],
  ['a post that leads elsewhere already', { ...stored, sharingURLs: { default: elsewhere } }, {}, {}, false],
])('%s sends what differs', (_, post, changes, sent, hasChanged) => {
  expect(change(post, changes)).toMatchObject({ hasChanged });
  // `toEqual` also fails on a setting that is sent without need.
  expect(change(post, changes).sent).toEqual(sent);
});

test('only new posts are announced, at first as the channel does', () => {
  // The channel allows both ways but has only push as its default, hence true and false.
  const { push, email } = createChoices(completePost({ channel }));
  expect([push, email]).toEqual([true, false]);
  expect(createChoices(completePost(stored)).push).toBe(false);
});

test.each([
  ['', true],
  ['other.example', true],
  [elsewhere, false],
])('a shared post needs a whole address, which "%s" may be', (sharingURL, isMissing) => {
  // Only the address varies; a host name without its scheme counts as missing.
  const { post, choices } = change({ channel }, { sharingURL });
  expect(lacksSharedLink(post, choices)).toBe(isMissing);
});
