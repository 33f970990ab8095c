/*
 * Groups the state that `createServer` hands to each resource it sets up.
 */
import type { World } from './data/World';
import type { Sessions } from './protocol/Sessions';
import type { Switches } from './protocol/Switches';

/** What the resources share. */
export interface Backend {
  world: World;
  sessions: Sessions;
  switches: Switches;
}
