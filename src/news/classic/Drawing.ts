/** Draws step by step: one step in each frame, so that the page can be used meanwhile, or all at once. */
export class Drawing {
  private parts: Iterator<void>[] = [];
  private frame = 0;

  constructor(private readonly isSynchronous = false) {}

  /** Draws these steps after all that is to be drawn before them. */
  add(steps: Iterator<void>): void {
    this.parts.push(steps);
    if (this.isSynchronous) while (this.parts.length) this.takeStep();
    else this.frame ||= requestAnimationFrame(this.goOn);
  }

  /** Leaves out what hasn't been drawn yet. */
  stop(): void {
    cancelAnimationFrame(this.frame);
    this.frame = 0;
    this.parts = [];
  }

  private takeStep(): void {
    if (this.parts[0]?.next().done) this.parts.shift();
  }

  private readonly goOn = (): void => {
    this.takeStep();
    this.frame = this.parts.length ? requestAnimationFrame(this.goOn) : 0;
  };
}
