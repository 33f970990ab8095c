/*
 * Checks how a session is adopted, changed, stored and given up. Answers go in through
 * `_applySessionInfo`; without an argument it takes the stored record, which stands for a restart.
 * The running record lives in module state, the stored one under `sessionInfo`, and many tests
 * turn on the two being different: a window that merely changes its record leaves the stored one
 * alone when that belongs to another session. For several windows the modules are loaded afresh,
 * so that each copy has its own running record beside the one storage.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { appEnvironment } from '../environment/appEnvironment';
import { featureFlags } from '../environment/featureFlags';
import type { Branch } from '../records/branch';
import type { SessionInfo } from '../records/session';
import type { SessionUser } from '../records/user';
import { vel } from '../root/vel';
import { storageMgr } from '../storage/storageMgr';
import { authMgr } from './authMgr';

const branch = (flags: string[]): Branch => ({ id: 'b1', slug: 'kesmo', config: { flags } });
/**
 * What `more` holds replaces whole fields: a `config` given there takes the locale with it unless
 * it names one.
 */
const ada = (more: Partial<SessionUser> = {}): SessionUser => ({
  id: 'ada',
  branch: branch(['launchpad']),
  config: { locale: 'de_DE' },
  ...more,
});

beforeEach(() => {
  // Spies go first, for while the public simulation is mocked as on, nothing is stored and the
  // next line would leave the old session in the storage.
  vi.restoreAllMocks();
  authMgr._applySessionInfo({});
});

test('both flag stores follow every answer, and the delivered flags hold without a session', () => {
  vi.spyOn(appEnvironment, 'branchSnapshot', 'get').mockReturnValue(branch(['delivered']));
  const flags = () => [[...featureFlags.currentFlags], authMgr.hasFlag('launchpad')];
  authMgr._applySessionInfo({ user: ada() });
  expect(flags()).toEqual([['launchpad'], true]);
  // An empty list from the user's branch counts as an answer; the delivered flags come back only
  // when the session has no branch at all.
  authMgr._applySessionInfo({ user: ada({ branch: branch([]) }) });
  expect(flags()).toEqual([[], false]);
  authMgr._applySessionInfo({});
  expect(flags()).toEqual([['delivered'], false]);
});

test('every change of the session survives a restart, and no secret is written', () => {
  authMgr._applySessionInfo({ sessionID: 's1', user: ada({ secret: { plain: 'hunter2' } }) });
  // The stored record still has s1 like the running one, so the new id is written. Each later
  // change finds s2 on both sides and is written too.
  authMgr.patchSessionID('s2');
  authMgr.setFeedTypePreference('news', 'posts');
  authMgr.updateUser({ id: 'ada', firstName: 'Ada', recoveryCode: { plain: 'hunter2', expires: '' } });
  expect(JSON.stringify(storageMgr.getItem('sessionInfo'))).not.toContain('hunter2');

  // Reads the record back from the storage, as a start does.
  authMgr._applySessionInfo();
  expect(authMgr.getSessionID()).toBe('s2');
  expect(authMgr.getFeedTypePreference('news')).toBe('posts');
  expect(authMgr.getUser()).toMatchObject({ firstName: 'Ada', config: { locale: 'de_DE' } });
});

test.each([
  ['leaves out', { id: 'ada' }, undefined],
  ['leaves out of the profile', { id: 'ada', profile: { phone: '1' } }, undefined],
  ['has kept all the same', { id: 'ada', department: 'Sales', profile: { department: 'Sales' } }, 'Sales'],
])(
  'a field of the profile is gone if the answer %s it, and what only a session tells stays',
  (_, answer, department) => {
    // The field stands twice, on the user and in the profile, and both must go or stay together.
    // The second answer has a profile with a phone alone, so the department goes from both places.
    const profile = { department: 'Sales', phone: '1' };
    authMgr._applySessionInfo({ user: ada({ department: 'Sales', profile }) });
    authMgr.updateUser(answer);
    const user = authMgr.getUser();
    expect([user?.department, user?.profile?.department]).toEqual([department, department]);
    expect(user).toMatchObject({ config: { locale: 'de_DE' }, branch: ada().branch });
  },
);

test('an answer without a user ends the session', () => {
  authMgr._applySessionInfo({ sessionID: 's1', user: ada() });
  // The old session id is not carried over, since `adoptSession` keeps id and token just for
  // answers with a user; the token here comes from the answer itself.
  authMgr._applySessionInfo({ csrfToken: 'c2' });
  expect([authMgr.hasUser(), authMgr.getSessionID(), authMgr.getCsrfToken()]).toEqual([
    false,
    undefined,
    'c2',
  ]);
});

test.each([
  { window: 'of a user', session: { sessionID: 's1', user: ada() } },
  { window: 'of a visitor', session: {} },
])('a window $window leaves the session stored that began in another one', ({ session }) => {
  authMgr._applySessionInfo(session);
  // Writing past the manager plays another window, whose session this one has not heard of.
  storageMgr.setItem('sessionInfo', { sessionID: 's2' });
  authMgr.setFeedTypePreference('news', 'posts');
  // The same session again is no sign-in, so it goes through the comparison with the stored
  // record: s2 is not what this window runs, and nothing is written. The chosen feed type lives on
  // in memory.
  authMgr._applySessionInfo(session);
  expect(authMgr.getFeedTypePreference('news')).toBe('posts');
  expect(storageMgr.getItem('sessionInfo')).toEqual({ sessionID: 's2' });

  // A new id with a user is a sign-in, which is stored whatever stood there before.
  authMgr._applySessionInfo({ sessionID: 's3', user: ada() });
  expect(storageMgr.getItem('sessionInfo')).toMatchObject({ sessionID: 's3' });
});

describe('a window notices what happens in another one', () => {
  const session = { sessionID: 's1', user: ada() };
  const maria = { sessionID: 's2', user: ada({ id: 'maria' }) };
  // Resetting the modules gives each window its own `record`, `storedUserID` and `isLeft`. Where
  // two of the spread modules export the same name, the later one wins.
  const openWindow = async () => {
    vi.resetModules();
    return {
      ...(await import('./authMgr')).authMgr,
      ...(await import('./sessionRecord')),
      ...(await import('../api/restart')),
    };
  };
  type Other = Awaited<ReturnType<typeof openWindow>>;
  // Runs after the outer setup, which has just stored a session without a user, so the windows
  // start with an empty storage.
  beforeEach(() => storageMgr.clear());

  test.each<{ what: string; act: (other: Other) => void; isGone: boolean }>([
    { what: 'her session has ended', act: (other) => other._applySessionInfo({}), isGone: false },
    {
      what: 'she signs in again after that',
      // The ended session leaves her id as `lastUserID`, and the new one has the same user, so the
      // id that the first window compares never changes.
      act(other) {
        other._applySessionInfo({});
        other._applySessionInfo({ ...session, sessionID: 's2' });
      },
      isGone: false,
    },
    { what: 'she signs out', act: (other) => other.leaveSession(), isGone: true },
    { what: 'somebody else signs in', act: (other) => other._applySessionInfo(maria), isGone: true },
    {
      what: 'somebody else has signed in, whose session has ended since',
      // After the second answer no user is stored, but `lastUserID` still says "maria", which is
      // not the first window's user.
      act(other) {
        other._applySessionInfo(maria);
        other._applySessionInfo({});
      },
      isGone: true,
    },
    {
      what: 'somebody else has still to choose a password',
      // `getLastUserID` looks at the user of a temporary session first, so a sign-in that is not
      // completed counts already.
      act(other) {
        other._applySessionInfo({});
        other.applyTemporarySessionInfo(maria);
      },
      isGone: true,
    },
  ])('$what: its user is gone: $isGone', async ({ act, isGone }) => {
    vel.reload = vi.fn();
    const first = await openWindow();
    first._applySessionInfo(session);
    const other = await openWindow();
    // The second window must run the stored session itself; otherwise the end of the session would
    // not be its own to store, and the first window would notice nothing.
    other._applySessionInfo();
    act(other);
    expect(first.isUserGone()).toBe(isGone);
    expect(other.isUserGone()).toBe(false);
  });

  test.each<{ what: string; act: (other: Other) => void }>([
    { what: 'gives it up', act: (other) => other.leaveSession() },
    { what: 'finds somebody else signed in', act: (other) => other._applySessionInfo(session) },
  ])('and who has begun a sign-in in both $what', async ({ act }) => {
    vel.reload = vi.fn();
    const first = await openWindow();
    first.applyTemporarySessionInfo(maria);
    const other = await openWindow();
    // Takes over the begun sign-in from the storage, so both windows hold the same temporary user.
    other._applySessionInfo();
    expect(first.isUserGone()).toBe(false);
    // Either way the stored record no longer leads to "maria": a sign-out leaves an empty
    // `lastUserID`, and an adopted session drops the temporary one and brings its own user.
    act(other);
    expect(first.isUserGone()).toBe(true);
  });

  test('and lets people finish a sign-in beside somebody else', async () => {
    const visitor = await openWindow();
    const other = await openWindow();
    other._applySessionInfo(session);
    // The storage holds the other window's session by now, so this sign-in stays in memory.
    // `storedUserID` is then not its user, and `isUserGone` does not hold the difference against
    // it.
    visitor.applyTemporarySessionInfo(maria);
    expect([visitor.isUserGone(), other.isUserGone()]).toEqual([false, false]);
  });

  test.each<{ what: string; hers?: SessionInfo; act: (hers: Other) => void }>([
    { what: 'gets a token', act: (hers) => hers.setCsrfToken('c1') },
    { what: 'hears that its session has ended', act: (hers) => hers._applySessionInfo({}) },
    { what: 'hears late that its user is signed out', act: (hers) => hers.leaveSession() },
    { what: 'has only a visitor, who gets a token', hers: {}, act: (hers) => hers.setCsrfToken('c1') },
    {
      what: 'has a visitor who gives a sign-in up',
      hers: {},
      // The begun sign-in is never stored here, and giving it up must not write the mark of a
      // sign-out over the other window's session.
      act(hers) {
        hers.applyTemporarySessionInfo({ user: ada({ id: 'erik' }) });
        hers.leaveSession();
      },
    },
  ])('and leaves the other one its session when it $what', async ({ hers = session, act }) => {
    vel.reload = vi.fn();
    // Some browsers keep sessions as cookies, which have no id here.
    for (const sessionID of ['s2', undefined]) {
      // The second round would otherwise find the record of the first.
      storageMgr.clear();
      const first = await openWindow();
      // With ids the windows differ by s1, or none, and s2. Without ids both have undefined, and
      // `isSameSession` can tell them apart by their users alone.
      first._applySessionInfo(sessionID ? hers : { ...hers, sessionID });
      const other = await openWindow();
      other._applySessionInfo({ ...maria, sessionID });
      act(first);
      expect(storageMgr.getItem('sessionInfo')).toMatchObject({ user: { id: 'maria' } });
      expect(other.isUserGone()).toBe(false);
    }
  });

  test('and leaves a sign-in alone that still waits there for a new password', async () => {
    // An empty `lastUserID` is what a sign-out leaves, so both windows begin as visitors after
    // one.
    storageMgr.setItem('sessionInfo', { lastUserID: '' });
    const visitor = await openWindow();
    visitor._applySessionInfo();
    const other = await openWindow();
    other._applySessionInfo();
    other.applyTemporarySessionInfo(maria);
    // Stored and running record look the same here, for neither has an id or a user outside
    // `temporary`. Only the check for a sign-in that waits in the storage keeps this answer from
    // wiping it out.
    visitor._applySessionInfo({});
    expect(other.isUserGone()).toBe(false);
    expect(storageMgr.getItem('sessionInfo')).toMatchObject({ temporary: maria });
  });

  test('and a sign-out counts also for what is answered later, and where the session had ended', async () => {
    vel.reload = vi.fn();
    const first = await openWindow();
    first._applySessionInfo(session);
    const other = await openWindow();
    other._applySessionInfo();
    (await openWindow())._applySessionInfo({});
    other.leaveSession();
    // An answer with a user would be stored as a new sign-in, and the next start would find her
    // signed in again. Once `isLeft` is set, `replaceRecord` changes the running record but writes
    // nothing.
    other._applySessionInfo(session);
    other.updateUser(ada());
    expect(storageMgr.getItem('sessionInfo')).not.toHaveProperty('user');
    expect(first.isUserGone()).toBe(true);
  });
});

test('a temporary session survives a reload and gives way to the one before it', () => {
  authMgr._applySessionInfo({ sessionID: 's1', csrfToken: 'c1' });
  authMgr.applyTemporarySessionInfo({ sessionID: 's2', user: ada() });
  // The stored record includes the temporary part, so the begun sign-in is there again after the
  // reload.
  authMgr._applySessionInfo();
  expect([authMgr.getSessionID(), authMgr.getCsrfToken(), authMgr.isTemporaryUser()]).toEqual([
    's2',
    'c1',
    true,
  ]);
  // The earlier session has stood beneath the temporary one all the time: s1, which never had a
  // user.
  authMgr.resetTemporarySessionInfo();
  expect([authMgr.getSessionID(), authMgr.hasUser()]).toEqual(['s1', false]);
});

test('listeners hear only of what has changed, also when a record was changed in place', () => {
  const user = ada();
  // Applied before anybody listens, so that the first reading of each part is not heard as a
  // change.
  authMgr._applySessionInfo({ user });
  const heard: string[] = [];
  const events = ['userLocaleChanged', 'branchLocalesChanged', 'rightsChanged', 'userInfoChanged'] as const;
  const removers = events.map((name) => authMgr.on(name, () => heard.push(name)));
  // The object handed over above is changed itself. A comparison by reference would miss that;
  // `announceChanges` compares the JSON texts it kept.
  user.config.locale = 'en_US';
  authMgr.updateUser(user);
  // Another object with the same text, so it must add nothing to `heard`.
  authMgr._applySessionInfo({ user: structuredClone(user) });
  expect(heard).toEqual(['userLocaleChanged', 'userInfoChanged']);
  for (const remove of removers) remove();
});

test('the simulation of the public area has no user and leaves the real session alone', () => {
  authMgr._applySessionInfo({ sessionID: 's1', user: ada() });
  const simulation = vi.spyOn(appEnvironment, 'isInPublicSimulationMode', 'get').mockReturnValue(true);
  // The running record loses its id and its user, while `store` returns early and s1 stays in the
  // storage.
  authMgr._applySessionInfo();
  expect([authMgr.hasUser(), authMgr.getSessionID()]).toEqual([false, undefined]);
  // Must come before the next line, which would otherwise strip the stored session of its user
  // again.
  simulation.mockRestore();
  authMgr._applySessionInfo();
  expect(authMgr.getSessionID()).toBe('s1');
});

// Without a list the user's own rights decide; an empty list is still a list and grants nothing,
// not even a right that the user has.
test.each([
  ['CREATE', ['CREATE'], true],
  ['CREATE', [], false],
  ['CREATE', undefined, false],
  ['ACCESS_ADMIN', undefined, true],
  ['ACCESS_ADMIN', [], false],
])('the right %s with the list %j is %s', (right, list, expected) => {
  authMgr._applySessionInfo({ user: ada({ rights: ['ACCESS_ADMIN'] }) });
  expect(authMgr.hasRight(right, list)).toBe(expected);
});

// Versions are compared by their numbers: 4.10.0 is newer than 4.6.000, although as text it would
// sort before it. The same version, an older one or none gives no update.
test.each([
  ['4.10.0', true],
  ['4.6.000', false],
  ['4.5.900', false],
  [undefined, false],
])('with %s recommended to 4.6.000, an update is available: %s', (recommendedIOSVersion, expected) => {
  const config = { whitelabelConfig: { recommendedIOSVersion } };
  vi.spyOn(appEnvironment, 'branchSnapshot', 'get').mockReturnValue({ id: 'b1', slug: 'kesmo', config });
  vi.spyOn(appEnvironment, 'version', 'get').mockReturnValue('4.6.000');
  vi.spyOn(appEnvironment, 'platform', 'get').mockReturnValue('ios');
  vel.native = 'ios';
  expect(authMgr.isUpdateAvailable()).toBe(expected);
  // A plain assignment is not undone by `restoreAllMocks`, so it is taken back by hand.
  vel.native = false;
});
