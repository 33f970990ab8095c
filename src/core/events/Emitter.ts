import { describeFailure } from '../errors/describeFailure';

type Listener = (payload?: never) => void;

/** Calls all listeners; one that fails is reported and doesn't keep the event from the others. */
export function callAll(listeners: Iterable<Listener>, payload?: unknown): void {
  for (const listener of [...listeners]) {
    try {
      listener(payload as never);
    } catch (error) {
      console.error('A listener failed', describeFailure(error));
    }
  }
}

/** An event emitter; `Events` maps each event name to its payload. Classes extend it or hold one. */
export class Emitter<Events extends object> {
  private listeners = new Map<keyof Events, Set<Listener>>();

  /** Subscribes and returns the function that unsubscribes. */
  on<Name extends keyof Events>(name: Name, listener: (payload: Events[Name]) => void): () => void {
    const listeners = this.listeners.get(name) ?? new Set<Listener>();
    this.listeners.set(name, listeners.add(listener as Listener));
    return () => this.off(name, listener);
  }

  off<Name extends keyof Events>(name: Name, listener: (payload: Events[Name]) => void): void {
    this.listeners.get(name)?.delete(listener as Listener);
  }

  /** Runs the listeners before it returns. */
  emit<Name extends keyof Events>(
    name: Name,
    ...payload: Events[Name] extends undefined ? [] : [Events[Name]]
  ): void {
    callAll(this.listeners.get(name) ?? [], payload[0]);
  }

  /** Runs the listeners after the current work. */
  emitAsync<Name extends keyof Events>(
    name: Name,
    ...payload: Events[Name] extends undefined ? [] : [Events[Name]]
  ): void {
    queueMicrotask(() => this.emit(name, ...payload));
  }
}
