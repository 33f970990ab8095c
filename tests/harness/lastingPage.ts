import { builtinEnvironments, type Environment } from 'vitest/runtime';

const { jsdom } = builtinEnvironments;

/** A page that lives as long as the process of its test file: what a test has begun can come to its end there. */
const lastingPage: Environment = {
  ...jsdom,
  name: 'lastingPage',
  async setup(global, options) {
    await jsdom.setup(global, options);
    return { teardown() {} };
  },
};

export default lastingPage;
