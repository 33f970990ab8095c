type Listener = (payload?: never) => void;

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
    for (const listener of [...(this.listeners.get(name) ?? [])]) listener(payload[0] as never);
  }

  /** Runs the listeners after the current work. */
  emitAsync<Name extends keyof Events>(
    name: Name,
    ...payload: Events[Name] extends undefined ? [] : [Events[Name]]
  ): void {
    queueMicrotask(() => this.emit(name, ...payload));
  }
}
