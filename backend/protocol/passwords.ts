import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import type { Person } from '../data/World';
import { ServerError } from './ServerError';

const derive = promisify<string, string, number, Buffer>(scrypt);
const length = 32;
const minimumLength = 8;

/** The stored form of a password: its salt and its hash. */
export function hashPassword(password: string): string {
  const salt = randomBytes(16).toString('hex');
  return `${salt}:${scryptSync(password, salt, length).toString('hex')}`;
}

/** Whether the password is the stored one; nobody's password takes as long to refuse as a wrong one. */
export async function isPassword(password: string, stored = ':'): Promise<boolean> {
  const [salt = '', hash = ''] = stored.split(':');
  const derived = await derive(password, salt, length);
  const expected = Buffer.from(hash, 'hex');
  return expected.length === length && timingSafeEqual(derived, expected);
}

/** Gives somebody a new password, if it is long enough. */
export function setPassword(person: Person, password = ''): void {
  if (password.length < minimumLength) {
    throw new ServerError(400, {
      type: 'InvalidPasswordException',
      identifier: 40002,
      message: 'The password is too short',
      extended: { passwordPolicy: { minimumLength } },
    });
  }
  person.passwordHash = hashPassword(password);
}
