import { vi } from 'vitest';
import { getRuntime, type RuntimeRequest, setRuntime } from '../slots/runtimeSlot';

interface Answer {
  status?: number;
  body?: unknown;
}

/** Lets a test answer the client's requests; an answer that throws is a lost connection. */
export function fakeServer(answer: (request: RuntimeRequest) => Answer | Promise<Answer> = () => ({})) {
  const fetch = vi.fn(async (request: RuntimeRequest) => {
    const { status = 200, body = '' } = await answer(request);
    const text = typeof body === 'string' ? body : JSON.stringify(body);
    return { status, headers: new Headers(), text: async () => text };
  });
  setRuntime({ ...getRuntime(), fetch });
  return {
    /** What was sent, as method, path with query, and body. */
    get requests() {
      return fetch.mock.calls.map(([{ method, url, body }]) => {
        const { pathname, search } = new URL(url);
        return { method, path: pathname + search, body: typeof body === 'string' ? JSON.parse(body) : body };
      });
    },
  };
}
