import { randomBytes } from 'node:crypto';
import type { Person } from '../data/World';

export interface Session {
  id: string;
  csrfToken: string;
  person: Person;
  /** It was opened with a recovery code, and is good for nothing but a new password. */
  owesPassword?: boolean;
  /** It was opened with the company's access code by somebody of whom nothing is known yet. */
  owesProfile?: boolean;
}

/** Who is signed in. */
export class Sessions {
  private open = new Map<string, Session>();

  start(person: Person): Session {
    const session = {
      id: randomBytes(24).toString('hex'),
      csrfToken: randomBytes(16).toString('hex'),
      person,
    };
    this.open.set(session.id, session);
    return session;
  }

  find = (id: unknown): Session | undefined => this.open.get(String(id));

  /** Opens all sessions of somebody who has set the new password that they were good for. */
  settlePassword(person: Person): void {
    for (const session of this.open.values()) if (session.person === person) session.owesPassword = false;
  }

  end(session: Session): void {
    this.open.delete(session.id);
  }

  /** Signs somebody out everywhere. */
  endAll(person: Person): void {
    for (const session of this.open.values()) if (session.person === person) this.end(session);
  }
}
