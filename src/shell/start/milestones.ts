import { Deferred } from '../../core/deferred/Deferred';

/** The path of the page that the client will most likely begin with. Whoever can prepare that page does so at once. */
export const firstPath = new Deferred<string>();

/** That path for certain, once a known user's session has been renewed and the menu is there. Fails if it has ended. */
export const surePath = new Deferred<string>();

/** Done once the top of the first page is on the screen, or nothing can be shown before the client runs. */
export const firstLook = new Deferred<void>();
