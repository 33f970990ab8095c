import { afterEach } from 'vitest';

// The testing library takes away what a test has rendered when it finds this hook as a global. A view that is left over
// goes on asking the server, and acts on the answer when its document is gone.
Object.assign(globalThis, { afterEach });

// In the tests' document nothing has a size, so nothing grows.
globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};
