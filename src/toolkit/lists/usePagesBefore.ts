import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { browserHistory, usesHistory } from '../../core/navigation/browserHistory';
import { readNote, writeNote } from '../../core/navigation/entryNotes';

/** The lists that readers have seen since they came to the page. One that is shown again, as in a tab, has its pages still. */
const seen = new Set<string>();
if (usesHistory()) browserHistory.onChange((_change, isCorrection) => isCorrection || seen.clear());

/**
 * On desktops, loads as many further pages of a list as its reader had asked for who steps back to it, or loads its page
 * again. `list` tells the list from others beside it. The returned function notes that the reader asks for one more.
 */
export function usePagesBefore(list: string, canLoad: boolean, loadMore: () => void): () => void {
  const name = `pages of ${list}`;
  const [before] = useState(() => Number(readNote(name)));
  const asked = useRef(seen.has(name) ? before : 0);
  const loadNext = useEffectEvent(loadMore);
  useEffect(() => void seen.add(name), [name]);
  useEffect(() => {
    if (!canLoad || asked.current >= before) return;
    asked.current++;
    loadNext();
  }, [canLoad, before]);
  return () => {
    asked.current++;
    writeNote(name, String(asked.current));
  };
}
