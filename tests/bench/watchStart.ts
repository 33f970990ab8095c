export interface Start {
  /** Milliseconds from the navigation until the first post was on the screen. */
  shown: number;
  /** And until the client itself was there, so that the post could be liked. */
  usable: number;
  /** Compressed bytes of the scripts that had been loaded when the post came. */
  scriptBytes: number;
}

/**
 * Runs in a page before all else. The fragment says where it goes on, and what its reader has stored. Once both selectors
 * have found something with text, and that has been painted, the page leaves for an empty one, whose address tells the
 * times.
 */
export function watchStart(post: string, button: string): void {
  const [path, stored] = JSON.parse(decodeURIComponent(location.hash.slice(1)));
  for (const { name, value } of stored) localStorage.setItem(name, value);
  history.replaceState(null, '', path);
  const waitFor = (selector: string, mark: string) =>
    new Promise<number>((resolve) => {
      const observer = new MutationObserver(() => {
        if (!document.querySelector(selector)?.textContent?.trim()) return;
        observer.disconnect();
        requestAnimationFrame(() => setTimeout(() => resolve(performance.mark(mark).startTime)));
      });
      observer.observe(document, { childList: true, subtree: true, characterData: true });
    });
  performance.mark('bench begins');
  Promise.all([waitFor(post, 'bench shown'), waitFor(button, 'bench usable')]).then(([shown, usable]) => {
    const resources = performance.getEntriesByType('resource') as PerformanceResourceTiming[];
    const scriptBytes = resources
      .filter(({ name, responseEnd }) => /\.js(\?|$)/.test(name) && responseEnd <= shown)
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
    const result: Start = { shown, usable, scriptBytes };
    location.replace(`about:blank#${JSON.stringify(result)}`);
  });
}
