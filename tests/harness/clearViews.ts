import { configure } from '@testing-library/dom/dist/config';
import { afterEach, vi } from 'vitest';

// The testing library takes away what a test has rendered when it finds this hook as a global. A view that is left over
// goes on asking the server, and acts on the answer when its document is gone.
Object.assign(globalThis, { afterEach });

// In the tests' document nothing has a size, so nothing grows.
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};

/** A busy machine takes longer to load a module than the second for which tests wait by default. */
const PATIENCE_MS = 20_000;
vi.setConfig({ hookTimeout: PATIENCE_MS });
configure({ asyncUtilTimeout: PATIENCE_MS });
const { waitFor } = vi;
vi.waitFor = (callback, options = PATIENCE_MS) => waitFor(callback, options);
