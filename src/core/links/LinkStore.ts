import type { PendingCall } from '../api/PendingCall';
import type { LinkedEntity, Links } from '../records/link';
import { HypermediaLink, type LinkParameters } from './HypermediaLink';

/** Every combination of one value a name, as lists of one-entry records; the first name changes fastest. */
function getEnumPermutations(choices: { [name: string]: unknown[] }): { [name: string]: unknown }[][] {
  return Object.entries(choices).reduce<{ [name: string]: unknown }[][]>(
    (combinations, [name, values]) =>
      values.flatMap((value) => combinations.map((combination) => [...combination, { [name]: value }])),
    [[]],
  );
}

type WithLinks = { links?: Links } | null;

/** Remembers the actions of records, so that they can be performed when only a record's reference is at hand. */
class LinkStore {
  private readonly links = new Map<string, Map<string, HypermediaLink>>();

  /** Stores the actions of a record and returns them, ordered by name. */
  addLinksFromEntity<Entity extends LinkedEntity>(
    entity?: Entity | null,
    refField: keyof Entity & string = 'ref',
  ): HypermediaLink<Entity>[] {
    const ref = entity?.[refField] as string | undefined;
    if (!entity?.links || !ref) return [];
    const stored = this.links.get(ref) ?? new Map<string, HypermediaLink>();
    this.links.set(ref, stored);
    return Object.entries(entity.links)
      .sort(([first], [second]) => (first < second ? -1 : 1))
      .flatMap(([action, data]) => {
        if (!data) return [];
        const link = new HypermediaLink(action, data, entity, ref);
        stored.set(action, link);
        return [link];
      });
  }

  getLink(ref: string, action: string): HypermediaLink | undefined {
    return this.links.get(ref)?.get(action);
  }

  /** Whether the server offers the action on the record. */
  hasAction(entity: WithLinks | undefined, action: string): boolean {
    return Boolean(entity?.links && Object.hasOwn(entity.links, action) && entity.links[action]);
  }

  getAction(entity: WithLinks | undefined, action: string): HypermediaLink | null {
    const data = this.hasAction(entity, action) && entity?.links?.[action];
    return data ? new HypermediaLink(action, data) : null;
  }

  /** Performs an action of the record; null when the server doesn't offer it. */
  performAction<Answer>(
    entity: WithLinks | undefined,
    action: string,
    parameters?: LinkParameters,
  ): PendingCall<Answer> | null {
    return this.getAction(entity, action)?.perform<Answer>(parameters) ?? null;
  }

  performActionPromise<Answer>(
    entity: WithLinks | undefined,
    action: string,
    parameters?: LinkParameters,
  ): Promise<Answer> {
    const link = this.getAction(entity, action);
    return link ? link.performPromise(parameters) : Promise.reject('Link not found');
  }

  /** The choices that an action offers. */
  getEnumParams(
    entity: WithLinks | undefined,
    action: string,
  ): { [name: string]: unknown[] } | null | undefined {
    return this.getAction(entity, action)?.getEnumsParams();
  }

  getEnumPermutations = getEnumPermutations;

  /** One function for each combination of an action's choices; each performs the action with it. */
  getEnumCalls<Answer>(
    entity: WithLinks | undefined,
    action: string,
  ): ((parameters?: LinkParameters) => PendingCall<Answer> | null)[] {
    const choices = this.getEnumParams(entity, action);
    if (!choices || Object.keys(choices).length === 0) return [];
    return getEnumPermutations(choices).map((combination) => (parameters) => {
      return this.performAction<Answer>(entity, action, Object.assign({}, ...combination, parameters));
    });
  }
}

export const linkStore = new LinkStore();
