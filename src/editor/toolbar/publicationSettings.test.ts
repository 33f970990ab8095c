/*
 * Checks what a save sends for a post, what counts as unsaved, and when an address is still asked
 * for. Each post is completed with the defaults of its channel and turned into choices, on which
 * the changes of a case are laid. The settings are then worked out from the completed post and
 * these choices together.
 */
import { expect, test } from 'vitest';
import type { Channel } from '../../core/records/post';
import {
  completePost,
  createChoices,
  type EditedPost,
  lacksSharedLink,
  type PublicationChoices,
} from './publicationChoices';
import { getChangedSettings, getSettings, haveSettingsChanged } from './publicationSettings';

/**
 * Without visibleInPublicArea no direct link is offered, so a new post here gets the kind 'url'.
 * Likes, acknowledgement and highlighting aren't allowed and so don't turn up in what is sent.
 */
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
const open = { ...channel, visibleInPublicArea: true };
/**
 * Counts as the direct link of post 'p' because it contains 'article/p': the content type
 * 'articles' without its last letter, then the id.
 */
const own = 'https://kesmo.example/openlink/content/news/article/p';
const elsewhere = 'https://other.example/';
const stored: EditedPost = {
  id: 'p',
  published: '2026-01-01',
  updated: '2026-01-01',
  channel: open,
  sharingURLs: { default: own },
};

const imported: EditedPost = {
  ...stored,
  sharingURLs: undefined,
  source: { type: 'feed', externalLink: elsewhere },
};

/** What a save sends after these changes, and whether there is anything unsaved. */
function change(given: EditedPost, changes: Partial<PublicationChoices> = {}) {
  // The channel's defaults must be filled in first, since createChoices takes a missing switch for
  // one that is off.
  const post = completePost(given);
  const choices = { ...createChoices(post), ...changes };
  return {
    sent: getChangedSettings(post, choices),
    hasChanged: haveSettingsChanged(post, choices),
    post,
    choices,
  };
}
const link = (address: string) => ({ sharingURLs: JSON.stringify({ default: address }) });

// The last two columns can disagree. In the first case the channel switches sharing on, but
// without an address the choices start with it off. That differs from the completed post, so false
// is sent, yet it equals the initial choices, so nothing is unsaved.
test.each<[string, EditedPost, Partial<PublicationChoices>, object, boolean]>([
  [
    'a new post that can’t be shared yet, though its channel would',
    { channel },
    {},
    { sharingEnabled: false, push: 'push' },
    false,
  ],
  [
    'a new post that is shared under another address',
    { channel },
    { sharingEnabled: true, sharingURL: elsewhere },
    { push: 'push', ...link(elsewhere) },
    true,
  ],
  ['a new post that everybody may see', { channel: open }, {}, { push: 'push', ...link('') }, false],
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
  [
    'an imported post that is shared from now on',
    { ...imported, sharingEnabled: false },
    { sharingEnabled: true },
    { sharingEnabled: true, ...link(elsewhere) },
    true,
  ],
  ['a post that leads elsewhere already', { ...stored, sharingURLs: { default: elsewhere } }, {}, {}, false],
])('%s sends what differs', (_, post, changes, sent, hasChanged) => {
  expect(change(post, changes)).toMatchObject({ hasChanged });
  // An extra key fails here, such as an empty push for a post that is already published.
  expect(change(post, changes).sent).toEqual(sent);
});

test('the first save of a post says all, later ones what has changed', () => {
  const settle = (post: EditedPost, changes?: Partial<PublicationChoices>) => {
    const { choices, post: completed } = change(post, changes);
    return getSettings(completed, choices);
  };
  // Comments are now the only switch allowed. The new post names it although it equals the
  // default; the stored one has no difference to name.
  const drafted = { ...channel, sharingAllowed: false };
  expect(settle({ channel: drafted })).toEqual({ push: 'push', commentingEnabled: true });
  expect(settle({ ...stored, channel: drafted })).toEqual({ push: '' });
  const shared = (sharingURL: string) => settle({ channel }, { sharingEnabled: true, sharingURL });
  expect(settle({ channel })).toMatchObject({ sharingEnabled: false });
  // Without a protocol the address can't be shared, so sharing is sent as off although it was
  // chosen.
  expect(shared('other.example')).toMatchObject({ sharingEnabled: false });
  expect(shared(elsewhere)).toMatchObject({ sharingURL: elsewhere });
});

test('only new posts are announced, at first as the channel does', () => {
  const { push, email } = createChoices(completePost({ channel }));
  expect([push, email]).toEqual([true, false]);
  expect(createChoices(completePost(stored)).push).toBe(false);
});

/**
 * Sharing is on by default, but the kind is 'url' and the address empty. That is accepted only
 * while sharing was on before and the address is untouched.
 */
const unlinked = { ...stored, channel, sharingURLs: undefined };
test.each<[string, EditedPost, Partial<PublicationChoices>, boolean]>([
  ['a new post', { channel }, {}, false],
  ['a new post without an address', { channel }, { sharingEnabled: true }, true],
  [
    'a new post with half an address',
    { channel },
    { sharingEnabled: true, sharingURL: 'other.example' },
    true,
  ],
  ['a new post with an address', { channel }, { sharingURL: elsewhere }, false],
  ['a post that is shared without an address already', unlinked, {}, false],
  ['a post that is to lead elsewhere from now on', stored, { sharingKind: 'url' }, true],
  [
    'a post that is shared from now on',
    { ...unlinked, sharingEnabled: false },
    { sharingEnabled: true },
    true,
  ],
])('%s is asked for one if it is to be shared', (_, given, changes, isMissing) => {
  const { post, choices } = change(given, changes);
  expect(lacksSharedLink(post, choices)).toBe(isMissing);
});
