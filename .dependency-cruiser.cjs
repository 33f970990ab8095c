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
/** From the lowest up. All other folders hold pages and stand on top, side by side. */
const floors = ['core', 'toolkit', 'shell', 'navigation', 'content'];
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
    ...floors.map((floor, index) => ({
      name: `${floor}-stands-on-lower-floors`,
      severity: 'error',
      from: from(`^src/${floor}/`),
      to: {
        path: '^src/',
        pathNot: `^src/(resources|${floors.slice(0, index + 1).join('|')})/`,
        ...onDemand,
      },
    })),
    {
      name: 'pages-do-not-know-each-other',
      comment: 'What two folders of pages need moves below them, or is loaded by its name.',
      severity: 'error',
      from: { path: '^src/([^/]+)/', pathNot: `\\.test\\.tsx?$|^src/(kit|${floors.join('|')})/` },
      to: { path: '^src/', pathNot: `^src/(resources|${floors.join('|')}|$1)/`, ...onDemand },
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
      // The build makes the icon font.
      to: { couldNotResolve: true, pathNot: '^icon-font/' },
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
