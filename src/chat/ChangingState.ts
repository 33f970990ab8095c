import { useCallback, useSyncExternalStore } from 'react';
import { Emitter } from '../core/events/Emitter';

/** Something that components show. Its records change in place, so it tells that something is new, not what. */
export class ChangingState extends Emitter<{ changed: undefined }> {
  private version = 0;

  readonly getVersion = (): number => this.version;

  noteChange(): void {
    this.version += 1;
    this.emit('changed');
  }
}

/** Draws the component again after each change. */
export function useChanges(state: ChangingState): void {
  const follow = useCallback((listener: () => void) => state.on('changed', listener), [state]);
  useSyncExternalStore(follow, state.getVersion);
}
