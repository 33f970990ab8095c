import type { FastifyRequest } from 'fastify';
import { visitor } from '../data/visitor';
import type { World } from '../data/World';
import type { Session } from './Sessions';

/** What the requests of visitors carry; it is no secret. */
export const publicToken = 'kesmo-public';

/** News, pages and the search. */
const openCalls = [
  /^GET \/api\/menu(\/[^/]+(\/(children|newsfeed))?)?$/,
  /^GET \/api\/installations\/[^/]+(\/(articles|menu-items))?$/,
  /^GET \/api\/posts\/[^/]+$/,
  /^POST \/api\/search$/,
];

/** Whether people may read without signing in, as the flag "public_area" says. */
export const hasPublicArea = ({ branch }: World): boolean =>
  branch.config?.flags?.includes('public_area') ?? false;

/** Whether the request comes from somebody who only visits. */
export const isVisiting = (world: World, { query, session }: FastifyRequest): boolean =>
  !session && hasPublicArea(world) && (query as { token?: string }).token === publicToken;

/** What stands for a session where visitors may read. */
export function letVisitorIn(world: World, request: FastifyRequest): Session | undefined {
  const call = `${request.method} ${request.url.split('?')[0]}`;
  const isOpen = isVisiting(world, request) && openCalls.some((pattern) => pattern.test(call));
  return isOpen ? { id: '', csrfToken: '', person: visitor } : undefined;
}
