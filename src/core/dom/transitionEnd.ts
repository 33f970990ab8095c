/** No transition of the client lasts longer; one that the browser has put on hold would otherwise never end. */
const LIMIT_MS = 1000;

/** Resolves when the transitions that run on the element itself have ended, at once when none runs. */
export async function transitionEnd(element: Element): Promise<void> {
  const running = element.getAnimations?.() ?? [];
  if (running.length === 0) return;
  let limit: ReturnType<typeof setTimeout> | undefined;
  await Promise.race([
    Promise.allSettled(running.map((transition) => transition.finished)),
    new Promise((resolve) => {
      limit = setTimeout(resolve, LIMIT_MS);
    }),
  ]);
  clearTimeout(limit);
}
