/** What the native utilities remember of the app's start and of its returns to the screen. */
export const moments = {
  lastStart: Date.now(),
  lastResume: Date.now(),
  /** No push message has opened anything since then. */
  isInitialPush: false,
};

/** A push message that brought the user here may open its target from now on. */
export function beginVisit(): void {
  moments.lastResume = Date.now();
  moments.isInitialPush = true;
}
