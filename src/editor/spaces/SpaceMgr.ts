/*
 * Keeps track of the space being shown, switches to others and manages the list of spaces. A
 * switch loads the space and its plugins first, then updates session, current space and storage
 * together and announces the change. Switches may overlap, so each is an object of its own, and
 * one that is no longer the latest changes none of these. Lists and single spaces are kept in the
 * shared tasks; changes drop the record concerned and read the list again.
 */
import { api } from '../../core/api/api';
import { PendingCall } from '../../core/api/PendingCall';
import { type SanitizeOptions, type SanitizeProfile, sanitize } from '../../core/dom/sanitize';
import { type ApiError, isAborted } from '../../core/errors/ApiError';
import { linkStore } from '../../core/links/LinkStore';
import type { Links } from '../../core/records/link';
import type { Space, SpacePage } from '../../core/records/space';
import { zarn } from '../../core/registry/zarn';
import { authMgr } from '../../core/session/authMgr';
import { storageMgr } from '../../core/storage/storageMgr';
import { loadEditorTexts } from '../../core/texts/editorTexts';
import { i18n } from '../../core/texts/i18n';
import { SpaceContent } from './SpaceContent';
import { ACTION_LINKS, ALL_SPACE_ID, can } from './SpaceRights';
import { tasks } from './tasks';

const STORED_ID = 'selectedSpaceID';

interface SpaceQuery {
  limit?: number;
  offset?: number;
  /** Only spaces that offer this action. */
  withAction?: string;
  /**
   * Leaves the entry for all spaces out of both the list and the total.
   */
  suppressAllSpace?: boolean;
}

/** A change to another space that is under way. */
interface Switch {
  id: string;
  /**
   * Missing for a moment, as the switch must be registered before its loading starts.
   */
  result?: Promise<Space | null>;
}

/** The spaces into which the administration divides a branch's content, and the one whose content is shown. */
export class SpaceMgr extends SpaceContent {
  /**
   * One record for the manager's lifetime: its name is set at the start, and its links whenever it
   * is requested.
   */
  private readonly allSpace: Space = { id: ALL_SPACE_ID, name: '', links: {} };
  /** The latest one, until it has ended. */
  private underWay?: Switch;
  private started?: Promise<void>;

  /** Shows the space that was chosen last; whoever needs a space waits for it. */
  start(): Promise<void> {
    // All callers share one promise. After a failure it is cleared, so the next call tries again.
    this.started ??= this.showStored().catch((error) => {
      this.started = undefined;
      throw error;
    });
    return this.started;
  }

  /** Shows another space, unless a listener refuses. Of several switches the latest one counts. */
  async switchSpace(id: string): Promise<Space | null> {
    const { underWay, currentSpace } = this;
    if (underWay?.id === id) return underWay.result ?? null;
    // Holds just while nothing is under way. With "all" shown and "sales" loading, a switch to
    // "all" must go on to overtake "sales".
    if (!underWay && currentSpace?.id === id) return currentSpace;
    let isVetoed = false;
    const veto = () => {
      isVetoed = true;
    };
    this.emit('currentSpaceChangeAttempt', { veto });
    // The flag is read right after the event, so a listener has to refuse while it is being
    // called.
    if (isVetoed) return currentSpace;
    this.emitAsync('currentSpaceWillChanged');
    authMgr.resetInstallations();
    // Switches are compared as objects, not by ID: going to "sales", "plants" and "sales" again
    // makes three, and the first does not pass for the third.
    const latest: Switch = { id };
    this.underWay = latest;
    latest.result = this.load(latest);
    return latest.result;
  }

  async switchToDefaultSpace(): Promise<Space | null> {
    const { data = [] } = await this.getSpaces();
    // The first entry is the one for all spaces. Where the branch has a single space, load puts
    // that one in its place.
    return data[0] ? this.switchSpace(data[0].id) : this.currentSpace;
  }

  /** A page of the list of spaces, led by the entry for all of them. */
  async getSpaces(query: SpaceQuery = {}, refresh = false) {
    const user = authMgr.getUser();
    if (!user || user.temporary) return {};
    const { limit = 10, offset = 0, withAction, suppressAllSpace } = query;
    // The action and the suppressed entry are not in the key, because both are applied to the
    // stored page afterwards.
    const key = `spaces__all__${limit}__${offset}`;
    if (refresh) tasks.remove(key);
    // Has to be asked before getOrRun, which creates the task.
    const isNew = !tasks.get(key);
    const request = tasks.getOrRun(key, () =>
      api.getSpaces({ limit, offset }).map((page) => this.sanitizeSpacesResponse(page, 'flat')),
    );
    const answer = await request.then(undefined, (error: unknown) => {
      // Without a list nothing is known to be offered, so rights such as creating a space lapse.
      this.listLinks = {};
      throw error;
    });
    this.listLinks = answer.links ?? {};
    const spaces = answer.data ?? [];
    // A stored page is not taken over again. Otherwise the switch to the default space, which
    // reads this list itself, could go round in circles.
    if (isNew && !answer.offset) this.takeFirstPage(spaces, answer.hasOnlyOneSpace);
    const withAll = suppressAllSpace || offset > 0 ? spaces : [this.allSpace, ...spaces];
    const data = withAction ? withAll.filter((space) => can(space, withAction)) : withAll;
    // Swaps the current space for the record of the same ID in this list; if it is not listed, it
    // stays.
    this.currentSpace = data.find(({ id }) => id === this.currentSpace?.id) ?? this.currentSpace;
    const total = (answer.total ?? 0) + (suppressAllSpace ? 0 : 1);
    return { data, links: answer.links, offset, limit, total };
  }

  async getSpace(id: string, refresh = false): Promise<Space> {
    if (refresh) tasks.remove(`spaces__${id}`);
    const space = await this.requestSpace(id);
    if (refresh && this.currentSpace?.id === id) {
      // With a single space, the record from the list remains the current one.
      this.currentSpace = this.hasOnlyOneSpace ? (this.knownSpaces[0] ?? space) : space;
      this.emitAsync('spacesChanged');
    }
    return space;
  }

  getGlobalSpace = (refresh?: boolean) => this.getSpace(authMgr.getBranch()?.id ?? '', refresh);
  refreshSpaces = (): void => follow(this.getSpaces({}, true));

  async createSpace(data: object): Promise<Space> {
    if (!this.canCreateSpace()) throw new Error('Unable to create space.');
    // The list's links act as the entity. It has no ID, so no stored space is dropped.
    return this.changeSpaces<Space>({ links: this.listLinks }, ACTION_LINKS.CREATE_SPACE, data);
  }

  deleteSpace(space: Space | null = this.currentSpace): Promise<unknown> {
    // The switch is started first and not waited for, so the editor leaves the space while the
    // deletion runs.
    if (space && space.id === this.currentSpace?.id) follow(this.switchToDefaultSpace());
    return this.changeSpaces(space, ACTION_LINKS.DELETE_SPACE);
  }

  editSpace(space: Space | null = this.currentSpace, data: object = {}): Promise<unknown> {
    return this.changeSpaces(space, ACTION_LINKS.EDIT_SPACE, data);
  }

  /** Cleans the name of a space, in its record. */
  sanitizeSpace(space: Space, rules?: SanitizeProfile, options?: SanitizeOptions): Space {
    space.name = sanitize(space.name, rules, options);
    return space;
  }

  sanitizeSpacesResponse(answer: SpacePage, rules?: SanitizeProfile, options?: SanitizeOptions): SpacePage {
    for (const space of answer.data ?? []) this.sanitizeSpace(space, rules, options);
    return answer;
  }

  private async showStored(): Promise<void> {
    // Must be read before the default space is shown, since that switch stores its own ID under
    // the same key.
    const stored = storageMgr.getItem<string>(STORED_ID);
    await loadEditorTexts();
    this.allSpace.name = i18n.get('spaces.all-space-name');
    const space = await this.switchToDefaultSpace();
    // The space may have gone; the editor then goes on in the usual one.
    if (stored && space?.id !== stored) await this.switchSpace(stored).catch(warn);
  }

  private async load(latest: Switch): Promise<Space | null> {
    const isLatest = () => this.underWay === latest;
    try {
      const space = await tasks.run('spaces__current', this.requestSpace(latest.id));
      // Uses loadPlugins rather than updatePlugins, which would write to the session before it is
      // clear that this switch still counts.
      const plugins = await this.loadPlugins(space);
      if (!isLatest()) return this.currentSpace;
      authMgr.overwritePlugins(plugins);
      const oldValue = this.currentSpace;
      this.currentSpace = this.hasOnlyOneSpace ? (this.knownSpaces[0] ?? space) : space;
      storageMgr.setItem(STORED_ID, this.currentSpace.id);
      this.emitAsync('currentSpaceChanged', { oldValue, newValue: this.currentSpace });
      return this.currentSpace;
    } catch (error) {
      // The failure of an overtaken switch is of no interest; its caller gets the space that is
      // shown.
      if (isLatest()) throw error;
      return this.currentSpace;
    } finally {
      // An overtaken switch must not clear the entry of the newer one.
      if (isLatest()) this.underWay = undefined;
    }
  }

  private takeFirstPage(spaces: Space[], hasOnlyOneSpace = false): void {
    this.knownSpaces = spaces;
    this.hasOnlyOneSpace = hasOnlyOneSpace;
    if (hasOnlyOneSpace) this.currentSpace = spaces[0] ?? null;
    const { currentSpace } = this;
    if (currentSpace && !this.knownSpaceIds.includes(currentSpace.id)) follow(this.switchToDefaultSpace());
    this.emitAsync('spacesChanged');
  }

  private requestSpace(id: string) {
    // Thrown directly instead of through a call; getSpace and load are async, so their callers see
    // a rejection.
    if (typeof id !== 'string' || !id) throw new Error(`Invalid spaceId: ${id}`);
    if (id === ALL_SPACE_ID) {
      // The server is not asked for this entry: it borrows the links of the branch, taken anew
      // each time.
      this.allSpace.links = authMgr.getBranch(false)?.links ?? {};
      return new PendingCall<Space>().resolve(this.allSpace);
    }
    const request = () =>
      api.getSpace(id).map((space) => (space?.id ? this.sanitizeSpace(space, 'flat') : space));
    return tasks.getOrRun(`spaces__${id}`, request);
  }

  private async changeSpaces<Answer>(
    entity: { id?: string; links?: Links } | null,
    action: string,
    data: object = {},
  ): Promise<Answer> {
    const answer = await linkStore.performActionPromise<Answer>(entity, action, { ...data });
    // Reached only when the action succeeded; a failed one leaves the stored record and the list
    // as they were.
    if (entity?.id) tasks.remove(`spaces__${entity.id}`);
    this.refreshSpaces();
    return answer;
  }
}

/** Looks after work for which nobody waits. */
function follow(work: Promise<unknown>): void {
  work.catch(warn);
}

function warn(error: ApiError): void {
  // Aborted requests are an ordinary end and stay silent.
  if (!isAborted(error)) console.warn('The spaces could not be loaded:', error);
}

export const spaceMgr = new SpaceMgr();

declare module '../../core/registry/modules' {
  interface RegistryModules {
    'corvane.spaceMgr': SpaceMgr;
  }
}
zarn.deploy('corvane.spaceMgr', () => spaceMgr);
// The administration starts meanwhile: its pages follow the space when it is there.
zarn.initialize(() => follow(spaceMgr.start()));
