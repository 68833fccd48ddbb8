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
const tests = '[.]test[.]tsx?$';
const upTo = (n) =>
  rooms
    .slice(0, n + 1)
    .map(([, path]) => path)
    .join('|');
const layers = rooms.slice(0, -1).map(([name, path], n) => ({
  name: `${name}-calls-down`,
  severity: 'error',
  from: { path: `^src/(${path})`, pathNot: [`^src/(${upTo(n - 1) || '-'})`, tests] },
  to: { path: '^src/', pathNot: `^src/(${upTo(n)})` },
}));

module.exports = {
  forbidden: [
    ...layers,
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
