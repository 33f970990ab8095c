/*
 * Checks which entries the user menu offers on four kinds of device, and in which order. The
 * session is the same for each, with groups, the admin right and the channels flag, so the
 * differences come from the device alone.
 */
import { beforeEach, expect, test } from 'vitest';
import { featureFlags } from '../../core/environment/featureFlags';
import { vel } from '../../core/root/vel';
import { authMgr } from '../../core/session/authMgr';
import { getUserMenuEntries } from './getUserMenuEntries';

const phone = { mobile: true, compact: true };

beforeEach(() => {
  // Not a profile address, so the Android menu keeps its profile entry.
  vel.getHomeLink = () => '/content/news/n';
  const branch = { id: 'b', slug: 'kesmo' };
  authMgr._applySessionInfo({
    user: { id: 'u', branch, config: {}, groupIDs: ['g'], rights: ['ACCESS_ADMIN'] },
  });
  featureFlags.setDeployedFlags(['preview_channel_subscriptions']);
});

// On the iPhone, bookmarks and groups fill the row of two, so channels are left out; settings are
// added regardless of room. Admin and logout are for desktops.
test.each<[string, object, ids: string]>([
  [
    'a desktop',
    { mobile: false, compact: false, os: 'mac' },
    'profile divider admin bookmarks groups channels settings divider logout',
  ],
  ['an iPhone, beside the name', { ...phone, os: 'ios' }, 'bookmarks groups settings'],
  ['an iPad', { ...phone, compact: false, os: 'ios' }, 'profile bookmarks groups channels settings'],
  ['an Android phone', { ...phone, os: 'android' }, 'profile bookmarks groups channels settings'],
])('what the user menu offers on %s', (_, device, ids) => {
  // Changes the shared `vel`, so each row has to set `mobile`, `compact` and `os` itself.
  Object.assign(vel, device);
  expect(
    getUserMenuEntries()
      .map(({ id }) => id)
      .join(' '),
  ).toBe(ids);
});
