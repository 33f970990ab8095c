import { useRef, useState } from 'react';
import type { ApiError } from '../../core/errors/ApiError';
import { defaultOnError } from './failures';

/** Whether the action runs, and the function that starts it: never twice at a time, and its failure is shown. */
export function useAction(act: () => Promise<unknown>): [isRunning: boolean, run: () => Promise<void>] {
  const [isRunning, setIsRunning] = useState(false);
  // Two clicks can come before the next render.
  const runs = useRef(false);
  const run = async () => {
    if (runs.current) return;
    runs.current = true;
    setIsRunning(true);
    try {
      await act();
    } catch (error) {
      defaultOnError(error as ApiError);
    } finally {
      runs.current = false;
      setIsRunning(false);
    }
  };
  return [isRunning, run];
}
