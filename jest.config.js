/**
 * Splits the tests into four Jest projects: plain logic on Node, components through jest-expo's
 * Android preset, and two end-to-end suites that each have a global setup script. Folder and file
 * ending decide where a test runs: under `src`, `*.test.ts` goes to `logic` and `*.test.tsx` to
 * `ui`. The `ui` project builds on lists read from the preset.
 */
const preset = require('jest-expo/android/jest-preset');

// These packages only contain ES modules, so Jest has to transform them.
const modern = ['intl-messageformat', '@formatjs', 'make-plural', '@noble', 'nitro-core', 'immer', 'react-redux'].join(
  '|',
);
/**
 * The `ui` project inserts `modern` after `(?!(` in the first pattern. This depends on the
 * preset's order: if another pattern came first, `replace` would return it unchanged, without an
 * error.
 */
const [ignoredPackages, ...others] = preset.transformIgnorePatterns;

// Device capabilities are replaced by their fakes (index.fake.ts), so tests don't have to mock them.
const withFakes = (extensions) => ['fake.ts', ...extensions];
const alias = { '^@/(.*)$': '<rootDir>/src/$1' };

module.exports = {
  // No test needs long, except on a busy machine.
  testTimeout: 30000,
  projects: [
    {
      displayName: 'logic',
      testEnvironment: 'node',
      testMatch: [
        '<rootDir>/src/**/*.test.ts',
        '<rootDir>/sandbox/**/*.test.ts',
        '<rootDir>/scripts/**/*.test.ts',
        '<rootDir>/bench/**/*.test.ts',
      ],
      moduleFileExtensions: withFakes(['ts', 'tsx', 'js', 'mjs', 'cjs', 'json', 'node']),
      moduleNameMapper: { '\\.(wav|png|jpg|ttf)$': '<rootDir>/scripts/jest/asset.js', ...alias },
      transformIgnorePatterns: [`/node_modules/(?!(${modern})/)`],
      setupFiles: ['<rootDir>/scripts/jest/globals.ts'],
    },
    {
      displayName: 'ui',
      preset: 'jest-expo/android',
      testMatch: ['<rootDir>/src/**/*.test.tsx'],
      moduleFileExtensions: withFakes(preset.moduleFileExtensions),
      moduleNameMapper: { ...preset.moduleNameMapper, ...alias },
      setupFiles: [
        ...(preset.setupFiles ?? []),
        '<rootDir>/scripts/jest/native.js',
        '<rootDir>/scripts/jest/globals.ts',
      ],
      transformIgnorePatterns: [ignoredPackages.replace('(?!(', `(?!(${modern}|`), ...others],
    },
    {
      displayName: 'browser',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/e2e/*.e2e.ts'],
      globalSetup: '<rootDir>/scripts/jest/prepareBrowser.mjs',
      moduleNameMapper: alias,
    },
    {
      displayName: 'android',
      testEnvironment: 'node',
      testMatch: ['<rootDir>/e2e/android/*.e2e.ts'],
      globalSetup: '<rootDir>/scripts/jest/prepareTablet.mjs',
      moduleNameMapper: alias,
    },
  ],
};
