/**
 * The floors of the house: code imports its own floor and those below it, never upwards, and never in a circle.
 * On-demand `import()` is the way up, so it is exempt.
 */
const swc = require('@swc/core');

// The tool does not tell its parser which files hold JSX. The backend's imports of mere types are left out:
// it shares the client's types, never its code.
const parseFileSync = swc.parseFileSync;
swc.parseFileSync = (file, options) => {
  const program = parseFileSync(file, { ...options, tsx: file.endsWith('x') });
  if (/\bbackend\//.test(file)) program.body = program.body.filter((statement) => !statement.typeOnly);
  return program;
};

const onDemand = { dependencyTypesNot: ['dynamic-import'] };
const pages = '^src/(signin|navigation|news|content|chat|directory|editor|widget-config)/';
// Tests may use what they test together with anything.
const from = (path) => ({ path, pathNot: '\\.test\\.tsx?$' });

module.exports = {
  forbidden: [
    {
      name: 'no-circles',
      comment: 'Modules that import each other load in a surprising order.',
      severity: 'error',
      from: {},
      to: { circular: true, viaOnly: onDemand },
    },
    {
      name: 'core-is-the-lowest-floor',
      severity: 'error',
      from: from('^src/core/'),
      to: { path: `^src/(toolkit|shell)/|${pages}`, ...onDemand },
    },
    {
      name: 'toolkit-stands-on-core',
      severity: 'error',
      from: from('^src/toolkit/'),
      to: { path: `^src/shell/|${pages}`, ...onDemand },
    },
    {
      name: 'shell-loads-pages-on-demand',
      severity: 'error',
      from: from('^src/shell/'),
      to: { path: pages, ...onDemand },
    },
    {
      name: 'client-does-not-know-the-backend',
      severity: 'error',
      from: { path: '^src/' },
      to: { path: '^backend/' },
    },
    {
      name: 'backend-takes-only-types-from-the-client',
      severity: 'error',
      from: { path: '^backend/' },
      to: { path: '^src/' },
    },
    {
      name: 'no-unresolved-imports',
      severity: 'error',
      from: {},
      to: { couldNotResolve: true },
    },
  ],
  options: {
    parser: 'swc',
    tsPreCompilationDeps: true,
    doNotFollow: { path: 'node_modules' },
    enhancedResolveOptions: {
      extensions: ['.ts', '.tsx', '.js', '.json'],
      exportsFields: ['exports'],
      conditionNames: ['import', 'module', 'types', 'default'],
    },
  },
};
