/** The script of a separately built part could not be loaded. */
export class MicroFrontendLoadError extends Error {
  constructor(url: string) {
    super(`Failed to load micro-frontend at: ${url}`);
    this.name = 'MicroFrontendLoadError';
  }
}

const scripts = new Map<string, Promise<void>>();

/** Loads and runs the script of a separately built part, once; after a failure the next call tries again. */
export function loadMicroFrontend(url: string): Promise<void> {
  const known = scripts.get(url);
  if (known) return known;
  const loading = new Promise<void>((resolve, reject) => {
    const script = document.createElement('script');
    script.src = url;
    script.onload = () => resolve();
    script.onerror = () => {
      script.remove();
      scripts.delete(url);
      reject(new MicroFrontendLoadError(url));
    };
    document.head.append(script);
  });
  scripts.set(url, loading);
  return loading;
}

/** Lets the next call fetch a script again that has loaded and doesn't work. */
export function forgetMicroFrontend(url: string): void {
  scripts.delete(url);
}
