import { navigationMgr } from '../../core/navigation/navigationMgr';
import { defaultOnError } from '../ui/failures';

/** Opens something over the page once its code has come, unless people have gone elsewhere by then. */
export function openHere<Loaded>(load: Promise<Loaded>, open: (loaded: Loaded) => unknown): void {
  const isStillHere = navigationMgr.notePlace();
  load.then((loaded) => isStillHere() && open(loaded)).catch(defaultOnError);
}
