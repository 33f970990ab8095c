import { builtinEnvironments, type Environment } from 'vitest/runtime';

const { jsdom } = builtinEnvironments;
const createPage = jsdom.setupVM as NonNullable<Environment['setupVM']>;

/** A page that stays when its test file ends: what a test has begun can come to its end there. */
const lastingPage: Environment = {
  ...jsdom,
  name: 'lastingPage',
  setupVM: async (options) => ({ ...(await createPage(options)), teardown() {} }),
};

export default lastingPage;
