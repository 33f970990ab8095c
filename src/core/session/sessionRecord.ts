import { appEnvironment } from '../environment/appEnvironment';
import { featureFlags } from '../environment/featureFlags';
import type { FeedType } from '../records/menu';
import type { SessionInfo } from '../records/session';
import type { SessionUser } from '../records/user';
import { storageMgr } from '../storage/storageMgr';
import { announceChanges } from './sessionChanges';

type Identity = Pick<SessionInfo, 'sessionID' | 'csrfToken' | 'user'>;

/** The session as it is remembered between two starts. */
export interface SessionRecord extends SessionInfo {
  /** A sign-in that still waits for something; requests use it until it is completed or dropped. */
  temporary?: Identity;
  hasOnboarding?: boolean;
  /** The feed type last chosen for a news page, by menu item id. */
  feedTypes?: Record<string, FeedType>;
  /** The app version whose update notice has been shown. */
  seenUpdateVersion?: string;
  /** Who was signed in when the session ended. Empty after a sign-out, so that other windows know one from the other. */
  lastUserID?: string;
}

let record: SessionRecord = {};
let isLeft = false;
/** Whose session, or begun sign-in, this window has put into the storage. */
let storedUserID: string | undefined;
let hasFollowed = false;

/** The running session: the temporary one while there is one. */
export function getSessionInfo(): SessionRecord {
  const { sessionID, csrfToken, user } = record.temporary ?? record;
  return { ...record, sessionID, csrfToken, user };
}

const getLastUserID = ({ temporary, user, lastUserID }: SessionRecord) =>
  (temporary?.user ?? user)?.id ?? lastUserID;

/**
 * Whether the user has signed out in another window, or somebody else has signed in there. Who signs in here beside
 * somebody else goes on with it.
 */
export function isUserGone(): boolean {
  const { user } = getSessionInfo();
  const lastUserID = getLastUserID(readStored());
  return user !== undefined && user.id === storedUserID && lastUserID !== undefined && lastUserID !== user.id;
}

/** Takes over the session of a server answer, or the stored one; an answer without a user ends the session. */
export function adoptSession(answer: SessionRecord = readStored()): void {
  const { feedTypes, seenUpdateVersion } = record;
  const { sessionID, csrfToken } = answer.user ? getSessionInfo() : {};
  const lastUserID = getLastUserID(record);
  const next = { feedTypes, seenUpdateVersion, lastUserID, sessionID, csrfToken, ...answer };
  const isSignIn = next.user && !isSameSession(next, record);
  // It is stored also where another window has heard before that the session had ended.
  const isSignOut = answer.lastUserID === '' && getLastUserID(readStored()) === lastUserID;
  if (isSignIn || isSignOut) replaceRecord(next);
  else changeRecord(next);
}

/** Lets answers that are still on their way store nothing any more, for the next start may be somebody else's. */
export function leaveRecord(): void {
  isLeft = true;
}

/** Changes parts of the session record that belong to every sign-in. */
export function changeSession(change: Omit<Partial<SessionRecord>, keyof Identity>): void {
  changeRecord({ ...record, ...change });
}

/** Changes the running session: its id, its token or its user. */
export function changeIdentity(change: Identity): void {
  if (record.temporary) changeRecord({ ...record, temporary: { ...record.temporary, ...change } });
  else changeRecord({ ...record, ...change });
}

/**
 * Takes over the session with which the same user has signed in again in another window. Tells whether that has ever
 * happened, for calls that were on their way are refused all the same.
 */
export function followSignIn(): boolean {
  const { sessionID, csrfToken, user } = readStored();
  const running = getSessionInfo();
  if (sessionID && sessionID !== running.sessionID && user?.id === running.user?.id) {
    changeIdentity({ sessionID, csrfToken, user: running.user });
    hasFollowed = true;
  }
  return hasFollowed;
}

/** Brings the branch's feature flags up to date: those of the session, else those that the app was delivered with. */
export function followFlags(): void {
  const branch = getSessionInfo().user?.branch ?? appEnvironment.branchSnapshot;
  featureFlags.setDeployedFlags(branch?.config?.flags ?? []);
}

/** Browsers that keep sessions as cookies give them no id here. */
const isSameSession = (one: SessionRecord, other: SessionRecord) =>
  one.sessionID === other.sessionID && one.user?.id === other.user?.id;

/** Changes the session that is stored too, unless somebody has signed in or out in another window meanwhile. */
function changeRecord(next: SessionRecord): void {
  const stored = readStored();
  const isVisitor = !(record.user ?? record.temporary ?? next.temporary);
  // A sign-in has begun there that still waits for something.
  const isBesideSignIn = isVisitor && stored.temporary !== undefined;
  replaceRecord(next, isSameSession(stored, record) && !isBesideSignIn);
}

function replaceRecord(next: SessionRecord, isStored = true): void {
  record = appEnvironment.isInPublicSimulationMode ? withoutUser(next) : next;
  if (isStored && !isLeft) {
    store();
    storedUserID = getSessionInfo().user?.id;
  }
  followFlags();
  announceChanges(getSessionInfo().user ?? null);
}

/** The simulation of the public area shows what visitors see, whoever is signed in beside it. */
function withoutUser({ sessionID, user, temporary, ...rest }: SessionRecord): SessionRecord {
  return rest;
}

function readStored(): SessionRecord {
  return storageMgr.getItem<SessionRecord>('sessionInfo') ?? {};
}

/** Lets the next start begin with this session; the running client stays as it is. */
export function storeForNextStart(session: SessionRecord): void {
  store(session);
}

function store({ token, temporary, user, ...rest }: SessionRecord = record): void {
  if (appEnvironment.isInPublicSimulationMode) return;
  storageMgr.setItem('sessionInfo', {
    ...rest,
    user: withoutSecrets(user),
    temporary: temporary && { ...temporary, user: withoutSecrets(temporary.user) },
  });
}

function withoutSecrets(user?: SessionUser): SessionUser | undefined {
  if (!user) return undefined;
  const { secret, recoveryCode, verificationCode, ...rest } = user;
  return rest;
}
