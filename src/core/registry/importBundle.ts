import type { ClientErrorType } from '../errors/ApiError';

const timeLimit = 120_000;
const retries = 3;

/** Why an attempt brought no module; nothing when the module came and failed by itself. */
function reasonOf(error: unknown): 'error' | 'timeout' | 'missing' | undefined {
  const { name, message } = error as Error;
  if (name === 'TimeoutError') return 'timeout';
  if (name === 'SyntaxError') return 'missing';
  return name === 'TypeError' && /import(ed|ing) .*module/i.test(message) ? 'error' : undefined;
}

/** Whether a script didn't arrive; otherwise it came and failed by itself. */
export function isScriptLost(error: unknown): boolean {
  return (error as Error).name === 'ChunkLoadError' || reasonOf(error) !== undefined;
}

async function withTimeLimit<T>(work: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new DOMException('It took too long', 'TimeoutError')), timeLimit);
  });
  return Promise.race([work, tooLate]).finally(() => clearTimeout(timer));
}

/**
 * Imports a script of this build. A script that doesn't arrive is asked for again, past every cache; the build puts
 * this function in place of each `import()`.
 */
export async function importBundle(
  address: string,
  load: (address: string) => Promise<unknown> = (script) => import(/* @vite-ignore */ script),
): Promise<unknown> {
  for (let attempt = 0; ; attempt += 1) {
    const script = attempt ? `${address}?cache-bust=true&retry-attempt=${attempt}` : address;
    try {
      return await withTimeLimit(load(script));
    } catch (error) {
      const reason = reasonOf(error);
      if (!reason) throw error;
      if (attempt < retries) continue;
      const id = address.split('/').at(-1)?.replace(/\.js$/, '');
      const message = `Loading chunk ${id} failed after ${retries} retries.\n(${reason}: ${script})`;
      // The user reads the type's text; the message is for the log.
      const type: ClientErrorType = 'req-abort-bad-connection';
      throw Object.assign(new Error(message, { cause: error }), { name: 'ChunkLoadError', type });
    }
  }
}
