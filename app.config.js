/** Names of `BuildEnvironment` in src/platform/buildEnvironment: the environment of the Android build, or `.env`, sets them. */
const NAMES = [
  'API_LIVE_URL',
  'API_PRELIVE_URL',
  'API_URL_SCHEME',
  'API_URL_SUFFIX',
  'APP_STAGE',
  'BRAZE_API_KEY',
  'BRAZE_ENDPOINT',
  'BUGSNAG_API_KEY',
  'CODE_BUNDLE_IDENTIFIER',
  'SENTRY_SAAS_DSN',
  'WEBSITE_URL',
];

// What puts the configuration into an app for tablets: making the Gradle project, and Gradle itself.
const NATIVE_BUILDS = /\b(prebuild|run:android|getAppConfig\.js)$/;

const readEnvironment = () =>
  Object.fromEntries(NAMES.filter((name) => process.env[name]).map((name) => [name, process.env[name]]));

/** Completes app.json, and refuses a build that could never work. */
module.exports = ({ config }) => {
  const { updates, extra } = config;
  // The update service would take any code that the address gives out.
  if (updates?.url && !updates.codeSigningCertificate) {
    throw new Error('app.json names an address for updates, but no codeSigningCertificate to check them with.');
  }
  // Without one the update service switches itself off, and no tablet would ever hear of an update.
  if (updates?.url && !(config.android.runtimeVersion ?? config.runtimeVersion)) {
    throw new Error('app.json names an address for updates, but no runtimeVersion to tell which builds they fit.');
  }
  const android = { API_URL_SCHEME: 'https', ...readEnvironment() };
  if (!android.API_URL_SUFFIX && process.argv.some((argument) => NATIVE_BUILDS.test(argument))) {
    throw new Error("API_URL_SUFFIX is missing: set the host of the platform's API in .env (see docs/android.md).");
  }
  const { BUGSNAG_API_KEY: apiKey } = android;
  const plugins = apiKey ? [...config.plugins, ['./scripts/android/withBugsnag', { apiKey }]] : config.plugins;
  return { ...config, plugins, extra: { ...extra, clientEnv: { android } } };
};
