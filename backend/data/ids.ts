import { createHash, randomBytes } from 'node:crypto';

/** The id of something that every start seeds anew: the same name gives the same id, so addresses stay valid. */
export const idOf = (name: string): string => createHash('sha256').update(name).digest('hex').slice(0, 24);

/** The id of something that a user makes. */
export const newId = (): string => randomBytes(12).toString('hex');

/** A number from 0 up to 1 that looks random but is the same at every start. */
export const chance = (name: string): number => Number.parseInt(idOf(name).slice(0, 8), 16) / 2 ** 32;
