import { useEffect, useRef } from 'react';
import { addPanel } from '../../core/navigation/layers';

/** Lets Escape and the way back close this list or panel while it is open, and not the dialog that it is in. */
export function usePanel(isOpen: boolean, close: () => void): void {
  const latest = useRef(close);
  latest.current = close;
  useEffect(() => (isOpen ? addPanel(() => latest.current()) : undefined), [isOpen]);
}
