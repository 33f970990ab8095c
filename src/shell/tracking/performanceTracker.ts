/** Measures how long named steps take; browsers show the result among their user timings. */
export const performanceTracker = {
  /** Begins a measurement and returns its id. */
  start(name: string, id: string = Math.random().toString(36).slice(2, 12)): string {
    const markID = `${name}#${id}`;
    performance.mark(markID);
    return markID;
  },

  /** Ends the measurement of that id. */
  finish(markID: string): void {
    performance.measure(markID, markID);
  },
};
