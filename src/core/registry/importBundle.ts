import type { ClientErrorType } from '../errors/ApiError';
import { vel } from '../root/vel';

const timeLimit = 120_000;
const retries = 3;

/** Why an attempt brought no module; nothing when the module came and failed by itself. */
function reasonOf(error: unknown): 'error' | 'timeout' | 'missing' | undefined {
  const { name, message } = error as Error;
  if (name === 'TimeoutError') return 'timeout';
  if (name === 'SyntaxError') return 'missing';
  if (name === 'NetworkError') return 'error';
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

/** The files that have been asked for and have come, or may still come. */
const arrivals = new Map<string, Promise<void>>();

async function fetchFile(address: string, cache: RequestCache): Promise<void> {
  const answer = await fetch(address, { cache });
  if (!answer.ok) throw new Error(`The server answered ${answer.status}`);
  await answer.arrayBuffer();
}

/** Brings a file into the browser's cache, unless it has come before. */
function bring(address: string, cache: RequestCache): Promise<void> {
  const arrival =
    arrivals.get(address) ??
    withTimeLimit(fetchFile(address, cache)).catch((cause) => {
      arrivals.delete(address);
      throw reasonOf(cause) ? cause : new DOMException('The file did not arrive', 'NetworkError');
    });
  arrivals.set(address, arrival);
  return arrival;
}

/** Lets the browser load a file beside the one that imports it. */
function preload(href: string): void {
  if (document.head.querySelector(`link[href="${href}"]`)) return;
  // What is only brought waits for what people have asked for.
  const fetchPriority = isOnlyBringing ? 'low' : 'auto';
  const link = Object.assign(document.createElement('link'), { rel: 'modulepreload', href, fetchPriority });
  // Whoever needs a file that got lost asks for it again.
  link.onerror = () => link.remove();
  document.head.append(link);
}

/** True while a function runs whose imports only bring their files. */
let isOnlyBringing = false;

/**
 * Brings the files that a function imports, and runs none of them: large ones would hold up whoever is reading. Their code
 * runs when somebody imports them without this.
 */
export function bringFiles(load: () => Promise<unknown> | undefined): void {
  const isInside = isOnlyBringing;
  isOnlyBringing = true;
  try {
    // Without a build, the files run at once.
    load()?.catch(() => {});
  } finally {
    isOnlyBringing = isInside;
  }
}

type Load = (address: string) => Promise<unknown>;

/** Imports a script. When it, or what it imports, doesn't arrive, it is asked for again, past every cache. */
async function importPatiently(address: string, needed: string[], load: Load): Promise<unknown> {
  // Firefox never asks again for a file that an import has missed, so there they are all fetched before.
  const isUnforgiving = vel.browser === 'moz';
  if (!isUnforgiving) needed.forEach(preload);
  for (let attempt = 0; ; attempt += 1) {
    const script = attempt ? `${address}?cache-bust=true&retry-attempt=${attempt}` : address;
    try {
      const cache = attempt ? 'reload' : 'default';
      if (isUnforgiving) await Promise.all([script, ...needed].map((file) => bring(file, cache)));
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

/** By its first address: under another one, a script would run a second time. */
const bundles = new Map<string, Promise<unknown>>();

/** Imports the first of these files, which needs the others. The build puts this in place of each `import()`. */
export function importBundle(
  base: string,
  files: string[],
  load: Load = (script) => import(/* @vite-ignore */ script),
): Promise<unknown> {
  const addresses = files.map((file) => new URL(file, base).href);
  if (isOnlyBringing) {
    for (const file of addresses) {
      if (vel.browser === 'moz') bring(file, 'default').catch(() => {});
      else preload(file);
    }
    return new Promise(() => {});
  }
  const [address, ...needed] = addresses;
  const bundle = bundles.get(address) ?? importPatiently(address, needed, load);
  bundles.set(address, bundle);
  bundle.catch(() => bundles.delete(address));
  return bundle;
}
