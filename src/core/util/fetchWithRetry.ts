import { wait } from './common';

const waits = [100, 200];

/** Fetches an address and tries twice more when the network fails; an error status is an answer. */
export async function fetchWithRetry(address: string): Promise<Response> {
  for (const milliseconds of waits) {
    try {
      return await fetch(address);
    } catch {
      await wait(milliseconds);
    }
  }
  return fetch(address);
}
