import { useCallback, useEffect, useState } from 'react';
import { ErrorBlankSlate } from '../../toolkit/frame/ErrorBlankSlate';
import { NotificationLoadingRow } from './NotificationLoadingRow';

interface EntryLoaderProps {
  /** Tells whether it went well. */
  load: () => Promise<boolean>;
  /** How many entries it stands for. */
  rows?: number;
}

/** Loads entries as soon as it shows, in their place; after a failure it offers another try. */
export function EntryLoader({ load, rows = 1 }: EntryLoaderProps) {
  const [hasFailed, setHasFailed] = useState(false);
  const run = useCallback(async () => {
    setHasFailed(false);
    setHasFailed(!(await load()));
  }, [load]);
  useEffect(() => void run(), [run]);

  if (hasFailed) return <ErrorBlankSlate onReloadClick={run} />;
  return [...Array(rows).keys()].map((row) => <NotificationLoadingRow key={row} />);
}
