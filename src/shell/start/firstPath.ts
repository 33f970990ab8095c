import { Deferred } from '../../core/deferred/Deferred';

/** The path of the page that the client begins with. Whoever can prepare that page does so as soon as it is known. */
export const firstPath = new Deferred<string>();
