import { useQuery } from '@tanstack/react-query';
import { queryClient } from '../../core/cache/queryClient';
import { forgetMicroFrontend, loadMicroFrontend } from '../../core/microFrontends/loadMicroFrontend';
import { defaultOnError } from '../../toolkit/ui/failures';

/** Draws a separately built part into the element; it may answer the function that takes it away. */
export type EntryFunction = (host: HTMLElement, properties: object) => (() => void) | undefined;

/** Reports a fault of the part to its developers; users are offered another try. */
function refuse(message: string): never {
  const error = new Error(message);
  reportError(error);
  throw error;
}

/** Loads the script of a part; the address names behind "#" the function that starts it. */
async function loadEntryFunction(address: string): Promise<EntryFunction> {
  const name = new URL(address, window.location.href).hash.slice(1);
  if (!name) {
    refuse('MicroFrontend src did not contain valid micro-frontend URL (hash with entry point was missing)');
  }
  await loadMicroFrontend(address).catch((error) => {
    defaultOnError({ type: 'req-abort-bad-connection' });
    throw error;
  });
  const start = (window as unknown as Record<string, unknown>)[name];
  if (typeof start === 'function') return start as EntryFunction;
  // Another try has to fetch the script again.
  forgetMicroFrontend(address);
  return refuse(`The script at ${address} does not define the function "${name}"`);
}

/** The function that starts a part, once its script has loaded, and a way to try again. */
export function useEntryFunction(address: string) {
  return useQuery(
    {
      queryKey: ['entryFunction', address],
      queryFn: () => loadEntryFunction(address),
      staleTime: Number.POSITIVE_INFINITY,
    },
    queryClient,
  );
}
