import { useEffect, useState } from 'react';
import { bridge } from '../../core/bridge/bridge';
import { defaultOnError } from '../../toolkit/ui/failures';

/** An open-source package that the app is made of. */
export interface Dependency {
  name: string;
  licenseText?: string;
}

async function fetchDependencies(signal: AbortSignal): Promise<Dependency[]> {
  const answer = await fetch(bridge.getLocalFilePath('dependencies.json'), { signal });
  return answer.ok ? answer.json() : [];
}

/** The packages, once the list that the build made of them has arrived. */
export function useDependencies(): Dependency[] | undefined {
  const [dependencies, setDependencies] = useState<Dependency[]>();
  useEffect(() => {
    const controller = new AbortController();
    fetchDependencies(controller.signal).then(setDependencies, () => {
      if (controller.signal.aborted) return;
      defaultOnError({ type: 'req-abort-bad-connection' });
      setDependencies([]);
    });
    return () => controller.abort();
  }, []);
  return dependencies;
}
