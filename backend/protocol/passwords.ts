import { randomBytes, scrypt, scryptSync, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';

const derive = promisify<string, string, number, Buffer>(scrypt);
const length = 32;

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
