import { type ReactNode, useEffect, useRef, useState } from 'react';

export enum TransitionPhase {
  Entered = 'entered',
  Exited = 'exited',
}

interface TransitionStateProps<Item> {
  /** The item to show, or nothing. */
  id: Item | null | undefined;
  /** How long an item takes to leave, in milliseconds. */
  duration?: number;
  /** "always" lets one item leave before the next enters; true and "inOut" only fade in from and out to nothing. */
  animate?: boolean | 'inOut' | 'always';
  children: (shown: Item | null | undefined, phase: TransitionPhase) => ReactNode;
}

/** Keeps an item on the page while it leaves; its render function draws both phases. */
export function TransitionState<Item>({ id, duration, animate, children }: TransitionStateProps<Item>) {
  const [state, setState] = useState(() => entered(id));
  const latest = useRef(state);
  latest.current = state;

  // biome-ignore lint/correctness/useExhaustiveDependencies: only another item starts a transition.
  useEffect(() => {
    const { shown, phase } = latest.current;
    const next = entered(id);
    if (next.shown === shown && next.phase === phase) return;
    const fadesOut = animate && phase === TransitionPhase.Entered && (!isSet(id) || animate === 'always');
    if (!fadesOut) {
      setState(next);
      return;
    }
    setState({ shown, phase: TransitionPhase.Exited });
    const timer = setTimeout(() => setState(next), duration || 500);
    return () => clearTimeout(timer);
  }, [id]);

  return children(state.shown, state.phase);
}

function isSet(item: unknown): boolean {
  return item !== null && item !== undefined;
}

/** The state in which the item has come in; without one, nothing is there. */
function entered<Item>(shown: Item) {
  return { shown, phase: isSet(shown) ? TransitionPhase.Entered : TransitionPhase.Exited };
}
