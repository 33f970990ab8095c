import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { originOf } from './answers';
import type { Session } from './Sessions';

const cookieName = 'kesmo-session';
const formType = 'application/x-www-form-urlencoded';

/** Whether a browser posts a form by itself, which can't say who is asking. */
export const isFormPost = ({ headers }: FastifyRequest) =>
  Boolean(headers['content-type']?.startsWith(formType));

/** Reads the forms that browsers post themselves. */
export function acceptForms(server: FastifyInstance): void {
  server.addContentTypeParser(formType, { parseAs: 'string' }, (_request, body, done) =>
    done(null, Object.fromEntries(new URLSearchParams(body as string))),
  );
}

/** The session that a browser keeps as a cookie. */
export function getCookieSession({ headers }: FastifyRequest): string | undefined {
  return headers.cookie?.match(new RegExp(`(?:^|; )${cookieName}=(\\w+)`))?.[1];
}

/** Gives the browser the session as a cookie, and the way back to the client. */
export function returnWithCookie(request: FastifyRequest, reply: FastifyReply, session?: Session) {
  const { returnURL = '' } = (request.body ?? {}) as { returnURL?: string };
  const address = getReturnAddress(request, returnURL);
  address.searchParams.set('sso', 'true');
  if (session) setCookie(reply, session.id);
  return reply.redirect(address.href, 303);
}

/** The address to come back to; whoever made the link or form must not lead people elsewhere. */
export function getReturnAddress(request: FastifyRequest, returnURL: string): URL {
  const origin = originOf(request);
  const address = URL.canParse(returnURL) ? new URL(returnURL) : null;
  return address?.origin === origin ? address : new URL(origin);
}

/** Keeps a session in the browser, or forgets the one that it had. */
export function setCookie(reply: FastifyReply, sessionID = ''): void {
  const end = sessionID ? '' : '; Max-Age=0';
  reply.header('Set-Cookie', `${cookieName}=${sessionID}; Path=/; HttpOnly; SameSite=Lax${end}`);
}
