import { createHash } from 'node:crypto';

/** A tag that changes with what it stands for. */
export const etagOf = (record: unknown): string =>
  createHash('sha256').update(JSON.stringify(record)).digest('hex').slice(0, 16);
