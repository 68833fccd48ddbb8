// The layers of src/, from the lowest to the highest: each may only import its own files and those of lower layers.
const state = 'rdx/[^/]+/(slice|types|actions|reducer|selectors)';
const layers = [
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
/** The layers within src/screens. */
const screenLayers = [
  ['generic', 'generic/'],
  ['modals', 'modals/'],
  ['features', '(?!(navigation|appFrame)/)[^/]+/'],
  ['navigation', 'navigation/'],
  ['app-frame', 'appFrame/'],
];
const tests = '[.]test[.]tsx?$';
/** Creates a rule for each layer but the highest. */
const importsDown = (base, list, comment) => {
  const upTo = (n) =>
    list
      .slice(0, n + 1)
      .map(([, path]) => path)
      .join('|');
  return list.slice(0, -1).map(([name, path], n) => ({
    name: `${name}-imports-down`,
    comment,
    severity: 'error',
    from: { path: `^${base}(${path})`, pathNot: [`^${base}(${upTo(n - 1) || '-'})`, tests] },
    to: { path: `^${base}`, pathNot: `^${base}(${upTo(n)})` },
  }));
};

const LAYERS_COMMENT = `A layer may only import itself and lower layers (see docs/architecture.md), so that it can be read and
changed without the layers that use it. Move the shared code to a lower layer, or let the caller pass what is needed.`;
const SCREENS_COMMENT = `Screens may only import in one direction: generic ← modals ← features ← navigation ← appFrame. Code that
two features share belongs to generic.`;

module.exports = {
  forbidden: [
    ...importsDown('src/', layers, LAYERS_COMMENT),
    ...importsDown('src/screens/', screenLayers, SCREENS_COMMENT),
    {
      name: 'uikit-imports-no-feature',
      comment: 'The UI kit must be usable by every screen, so pass what it should show as properties.',
      severity: 'error',
      from: { path: '^src/uikit/', pathNot: tests },
      to: { path: '^src/', pathNot: '^src/(uikit|foundation|config|platform|assets)/' },
    },
    {
      name: 'screens-import-no-effects',
      comment: 'Screens read selectors and dispatch actions. The work is done by handlers in src/rdx/<slice>/effects.',
      severity: 'error',
      from: { path: '^src/screens/', pathNot: tests },
      to: { path: '^src/(rdx/.*/effects|api/(?!contract))' },
    },
    {
      name: 'sandbox-imports-only-the-contract',
      comment:
        'If the sandbox shared more code with the app, both would have the same faults, and tests would not find them.',
      severity: 'error',
      from: { path: '^sandbox/' },
      to: { path: '^src/', pathNot: '^src/api/contract' },
    },
    {
      name: 'no-cycle',
      comment:
        'In an import cycle, the loading order depends on chance, and some modules find the exports of others undefined.',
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
