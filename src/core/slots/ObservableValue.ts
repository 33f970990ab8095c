import { useSyncExternalStore } from 'react';

/** A value that can be replaced and whose replacement readers notice. */
export class ObservableValue<T> {
  private readers = new Set<() => void>();

  constructor(private value: T) {}

  get = (): T => this.value;

  set = (value: T): void => {
    this.value = value;
    for (const reader of [...this.readers]) reader();
  };

  /** Calls back after each `set`; returns the function that stops it. */
  subscribe = (reader: () => void): (() => void) => {
    this.readers.add(reader);
    return () => this.readers.delete(reader);
  };
}

/** The current value for a component, which renders again after each `set`. */
export function useObservableValue<T>(holder: ObservableValue<T>): readonly [T] {
  return [useSyncExternalStore(holder.subscribe, holder.get, holder.get)];
}
