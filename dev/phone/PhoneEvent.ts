const KEPT_MS = 30_000;

/** An event of the phone. What happens soon after the page has loaded is kept until somebody listens. */
export class PhoneEvent<Payload = void> {
  private readonly listeners: ((payload: Payload) => void)[] = [];
  private missed: Payload[] | null = [];

  constructor() {
    setTimeout(() => {
      this.missed = null;
    }, KEPT_MS);
  }

  addListener(listener: (payload: Payload) => void): void {
    this.listeners.push(listener);
    for (const payload of this.missed?.splice(0) ?? []) setTimeout(() => listener(payload));
  }

  /** Lets the event happen. */
  emit(payload: Payload): void {
    if (this.listeners.length === 0) this.missed?.push(payload);
    for (const listener of this.listeners) setTimeout(() => listener(payload));
  }
}
