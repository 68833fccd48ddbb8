const preset = require('jest-expo/android/jest-preset');

// These packages ship ES modules only, so Jest has to translate them.
const modern = ['intl-messageformat', '@formatjs', 'make-plural', '@noble', 'nitro-core', 'immer', 'react-redux'].join(
  '|',
);
const [untouched, ...others] = preset.transformIgnorePatterns;

// Every device capability is replaced by its scripted twin, index.fake.ts: no test mocks one.
const withFakes = (extensions) => ['fake.ts', ...extensions];
const alias = { '^@/(.*)$': '<rootDir>/src/$1' };

module.exports = {
  // No test waits for long, but a busy machine may make it.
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
      transformIgnorePatterns: [untouched.replace('(?!(', `(?!(${modern}|`), ...others],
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
