// From the ground up: each room may import its own files and those of the rooms above it in this list.
const state = 'rdx/[^/]+/(types|actions|reducer|selectors)';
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
const callsDown = (base, list) => {
  const upTo = (n) =>
    list
      .slice(0, n + 1)
      .map(([, path]) => path)
      .join('|');
  return list.slice(0, -1).map(([name, path], n) => ({
    name: `${name}-calls-down`,
    severity: 'error',
    from: { path: `^${base}(${path})`, pathNot: [`^${base}(${upTo(n - 1) || '-'})`, tests] },
    to: { path: `^${base}`, pathNot: `^${base}(${upTo(n)})` },
  }));
};

module.exports = {
  forbidden: [
    ...callsDown('src/', rooms),
    ...callsDown('src/screens/', storeys),
    {
      name: 'kit-knows-no-feature',
      severity: 'error',
      from: { path: '^src/uikit/', pathNot: tests },
      to: { path: '^src/', pathNot: '^src/(uikit|foundation|config|platform|assets)/' },
    },
    {
      name: 'screens-start-no-effects',
      severity: 'error',
      from: { path: '^src/screens/', pathNot: tests },
      to: { path: '^src/(rdx/.*/effects|api/(?!contract))' },
    },
    {
      name: 'sandbox-reads-the-contract',
      severity: 'error',
      from: { path: '^sandbox/' },
      to: { path: '^src/', pathNot: '^src/api/contract' },
    },
    { name: 'no-cycle', severity: 'error', from: {}, to: { circular: true } },
  ],
  options: {
    babelConfig: { fileName: 'babel.config.json' },
    tsConfig: { fileName: 'tsconfig.json' },
    doNotFollow: { path: 'node_modules' },
  },
};
