import { setTimeout as wait } from 'node:timers/promises';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import type { World } from '../data/World';
import { type Demand, demandError, fulfilledBy } from './demands';
import { ServerError } from './ServerError';

/** What a call gets in place of its usual answer. */
export interface Switch {
  /**
   * The call's identity: "GET /api/menu", "POST /api/sessions" …, or "chunk 2" for that piece of a video upload;
   * without it every call is meant.
   */
  call?: string;
  /**
   * 403010 asks to complete the profile, 40325 to accept the legal terms, 403042 for a new password, each until the user
   * has done so; "none" breaks the connection; "slow" answers after `delay` milliseconds; "overloaded" refuses with 503;
   * "fault" does the work and answers with 500 all the same.
   */
  answer: Demand | 'slow' | 'none' | 'overloaded' | 'fault';
  delay?: number;
  /** How many calls are meant; all of them unless given. */
  times?: number;
}

const allowedToDebtors = [...Object.values(fulfilledBy).flat(), 'DELETE /api/sessions/current'];

/** Errors, delays and failures that a test asks for. */
export class Switches {
  private active: Switch[] = [];

  constructor(private readonly world: World) {}

  set(...switches: Switch[]): void {
    this.active.push(...switches.map((entry) => ({ ...entry })));
  }

  /** Drops the switches of one kind, or all of them. */
  clear(answer?: Switch['answer']): void {
    this.active = answer ? this.active.filter((entry) => entry.answer !== answer) : [];
  }

  /** Refuses the call of a signed-in user who owes something, unless it settles a debt or signs them out. */
  demand(request: FastifyRequest): void {
    const { session } = request;
    const call = identityOf(request);
    if (!session || allowedToDebtors.includes(call)) return;
    if (session.owesPassword) throw demandError(403042, this.world, session);
    if (session.owesProfile) throw demandError(403010, this.world, session);
    const found = this.take(call, (answer) => typeof answer === 'number');
    if (found) throw demandError(found.answer as Demand, this.world, session);
  }

  apply(server: FastifyInstance, identify = identityOf): void {
    server.addHook('preHandler', async (request, reply) => {
      const found = this.take(
        identify(request),
        (answer) => typeof answer === 'string' && answer !== 'fault',
      );
      if (found?.answer === 'overloaded') {
        throw new ServerError(503, { type: 'ServiceUnavailableException', message: 'Try again later' });
      }
      if (found?.answer === 'slow') await wait(found.delay ?? 3000);
      if (found?.answer === 'none') {
        reply.hijack();
        request.raw.socket.destroy();
        return;
      }
      this.demand(request);
    });
    server.addHook('onSend', async (request, reply, body) => {
      if (reply.statusCode >= 400 || !this.take(identify(request), (answer) => answer === 'fault'))
        return body;
      reply.code(500).type('application/json');
      return JSON.stringify({
        type: 'InternalServerException',
        message: 'Something went wrong on the server',
      });
    });
  }

  private take(call: string, concerns: (answer: Switch['answer']) => boolean): Switch | undefined {
    const found = this.active.find(
      (entry) => entry.times !== 0 && (!entry.call || entry.call === call) && concerns(entry.answer),
    );
    if (found?.times) found.times--;
    return found;
  }
}

const identityOf = ({ method, url }: FastifyRequest) => `${method} ${url.split('?')[0]}`;
