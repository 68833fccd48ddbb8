// From the ground up: each room may import its own files and those of the rooms above it in this list.
const state = 'rdx/[^/]+/(slice|types|actions|reducer|selectors)';
const rooms = [
  ['platform', 'platform'],
  ['config', 'config'],
  ['foundation', 'foundation|locales|assets'],
  ['contract', 'api/contract|uikit/tokens'],
  ['state', state],
  ['services', 'api|services|orderEngine|analytics|diagnostics|printing'],
  ['effects', 'rdx'],
  ['screens', 'screens|uikit'],
  ['start', '[^/]+$'],
];
/** The groups of screens, in the same way. */
const storeys = [
  ['generic', 'generic/'],
  ['modals', 'modals/'],
  ['features', '(?!(navigation|appFrame)/)[^/]+/'],
  ['navigation', 'navigation/'],
  ['app-frame', 'appFrame/'],
];
const tests = '[.]test[.]tsx?$';
const callsDown = (base, list, comment) => {
  const upTo = (n) =>
    list
      .slice(0, n + 1)
      .map(([, path]) => path)
      .join('|');
  return list.slice(0, -1).map(([name, path], n) => ({
    name: `${name}-calls-down`,
    comment,
    severity: 'error',
    from: { path: `^${base}(${path})`, pathNot: [`^${base}(${upTo(n - 1) || '-'})`, tests] },
    to: { path: `^${base}`, pathNot: `^${base}(${upTo(n)})` },
  }));
};

const ROOMS = `A room knows only itself and the rooms above it in "Who may call whom" (docs/architecture.md), so that each can
be read and changed without the ones that use it. Move the shared part up, or let the caller hand in what is needed.`;
const STOREYS = `Screens build on each other in one direction: generic ← modals ← features ← navigation ← appFrame. What two
features share belongs to generic.`;

module.exports = {
  forbidden: [
    ...callsDown('src/', rooms, ROOMS),
    ...callsDown('src/screens/', storeys, STOREYS),
    {
      name: 'kit-knows-no-feature',
      comment: 'The kit draws what it is given, so that every screen can use it. Hand in what it should show.',
      severity: 'error',
      from: { path: '^src/uikit/', pathNot: tests },
      to: { path: '^src/', pathNot: '^src/(uikit|foundation|config|platform|assets)/' },
    },
    {
      name: 'screens-start-no-effects',
      comment: 'Screens read selectors and dispatch actions; a handler in src/rdx/<slice>/effects does the work.',
      severity: 'error',
      from: { path: '^src/screens/', pathNot: tests },
      to: { path: '^src/(rdx/.*/effects|api/(?!contract))' },
    },
    {
      name: 'sandbox-reads-the-contract',
      comment: 'The sandbox shares only the contract with the app. With more, one fault would hide the other.',
      severity: 'error',
      from: { path: '^sandbox/' },
      to: { path: '^src/', pathNot: '^src/api/contract' },
    },
    {
      name: 'no-cycle',
      comment: 'Modules that need each other load in an order that nobody chose, and some find the others empty.',
      severity: 'error',
      from: {},
      to: { circular: true },
    },
  ],
  options: {
    babelConfig: { fileName: 'babel.config.json' },
    tsConfig: { fileName: 'tsconfig.json' },
    doNotFollow: { path: 'node_modules' },
  },
};
