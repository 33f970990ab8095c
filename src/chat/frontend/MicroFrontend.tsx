import { useEffect, useRef } from 'react';
import { type MicroFrontend as Announced, useMicroFrontends } from '../../core/microFrontends/microFrontends';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { Loader } from '../../toolkit/loader/Loader';
import { type EntryFunction, useEntryFunction } from './useEntryFunction';

interface HostProps {
  className?: string;
  /** What the part gets of the client; it gets all anew whenever this is another record. */
  properties: object;
}

/** The element that a part draws itself into. */
function Host({
  start,
  backendUrl,
  className = 'micro-frontend',
  properties,
}: HostProps & { start: EntryFunction; backendUrl: string }) {
  const host = useRef<HTMLDivElement>(null);
  const latest = useRef(properties);
  const given = useRef<object>(undefined);
  latest.current = properties;

  useEffect(() => {
    if (!host.current) return;
    given.current = latest.current;
    const remove = start(host.current, { backendUrl, ...latest.current });
    return () => remove?.();
  }, [start, backendUrl]);

  useEffect(() => {
    if (!host.current || given.current === properties) return;
    given.current = properties;
    start(host.current, { backendUrl, ...properties });
  }, [start, backendUrl, properties]);

  return <div ref={host} className={className} />;
}

function AnnouncedPart({ frontend, backend, ...props }: HostProps & Announced) {
  const { data: start, isError, refetch } = useEntryFunction(frontend);
  if (start) return <Host {...props} start={start} backendUrl={backend} />;
  return isError ? <ErrorBlankSlate onReloadClick={() => void refetch()} /> : <Loader />;
}

/** Shows a separately built part of the client, under the name by which the backend announces it. */
export function MicroFrontend({ name, ...props }: HostProps & { name: string }) {
  const announced = useMicroFrontends()[name];
  if (!announced) throw new Error(`Micro-frontend ${name} not found`);
  return <AnnouncedPart {...props} {...announced} />;
}
