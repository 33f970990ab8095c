import { useEffect, useRef } from 'react';
import { correctAddress } from '../../core/navigation/addressCorrection';
import { browserHistory, usesHistory } from '../../core/navigation/browserHistory';
import { type DirectorySearch, writeDirectoryAddress } from './directoryAddress';

/** Browsers refuse addresses that change with every letter for long. */
const PAUSE_MS = 300;

/** Whether the reader comes back here; the address then says what was left, even if that is nothing. */
export const isDirectoryReturn = (): boolean =>
  usesHistory() && browserHistory.data?.isDirectoryKnown === true;

/** Keeps the address in line with what is searched, so that it leads back here. Phones have none. */
export function useDirectoryAddress({ search, filter }: DirectorySearch): void {
  const ownPath = useRef(window.location.pathname);
  const query = writeDirectoryAddress({ search, filter });
  useEffect(() => {
    if (!usesHistory()) return;
    const write = () => {
      const { pathname, search: shown } = window.location;
      // The address may be that of the next page already, which is still on its way.
      if (pathname !== ownPath.current || shown === query) return;
      correctAddress(pathname + query, { ...browserHistory.data, isDirectoryKnown: true });
    };
    const timer = setTimeout(write, PAUSE_MS);
    // A click may lead away, and back to this address.
    document.addEventListener('click', write, true);
    return () => {
      clearTimeout(timer);
      document.removeEventListener('click', write, true);
    };
  }, [query]);
}
