import { ApiClient } from '../requests/ApiClient';
import { ObservableValue, useObservableValue } from '../slots/ObservableValue';

/** A separately built part of the client, as the backend announces it. */
export interface MicroFrontend {
  /** Address of its script; the part after "#" names the function that starts it. */
  frontend: string;
  backend: string;
}

export type MicroFrontends = Record<string, MicroFrontend | undefined>;

/** The announced parts by name, null until the backend has been asked. */
const microFrontends = new ObservableValue<MicroFrontends | null>(null);

let discovery: Promise<MicroFrontends> | undefined;

async function discover(): Promise<MicroFrontends> {
  const answer = await new ApiClient({ pathPrefix: '/api/branch' }).get<MicroFrontends | undefined>({
    endpoint: '/microfrontends',
    // A branch that can't be asked counts as one without them, and what is shown instead reports the lost connection.
    disableDefaultErrorHandling: true,
  });
  const found = answer ?? {};
  microFrontends.set(found);
  return found;
}

/** Asks the backend once which separately built parts the branch has; after a failure the next call asks anew. */
export function discoverMicroFrontends(): Promise<MicroFrontends> {
  discovery ??= discover().catch((error) => {
    discovery = undefined;
    throw error;
  });
  return discovery;
}

/** The parts found so far, null before a discovery has succeeded. */
export function getMicroFrontends(): MicroFrontends | null {
  return microFrontends.get();
}

/** The same for a component, which waits until the backend has answered; without an answer there are none. */
export function useMicroFrontends(): MicroFrontends {
  const [found] = useObservableValue(microFrontends);
  if (!found) throw discoverMicroFrontends().catch(() => microFrontends.set({}));
  return found;
}
