const SECOND = 1000;

/** Seconds until the next question, after so many answers in a row that told nothing new. */
function getPause(unchanged: number): number {
  return unchanged < 10 ? 5 : Math.min(30, 5 + 5 * (unchanged - 9));
}

/** Asks for news again and again: every five seconds, and less often while there are none. */
export class Polling {
  private unchanged = 0;
  private timer?: ReturnType<typeof setTimeout>;

  constructor(private readonly ask: () => void) {}

  /** Lets the next question come after its pause. */
  start(): void {
    this.timer ??= setTimeout(() => {
      this.timer = undefined;
      this.ask();
    }, getPause(this.unchanged) * SECOND);
  }

  stop(): void {
    clearTimeout(this.timer);
    this.timer = undefined;
  }

  /** Takes note of an answer; after one with news, the next question comes soon. */
  noteAnswer(isNew: boolean): void {
    this.unchanged = isNew ? 0 : this.unchanged + 1;
    if (!isNew || !this.timer) return;
    this.stop();
    this.start();
  }
}
