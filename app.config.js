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

// What puts the configuration into an app for tablets: making the Gradle project, Gradle itself, and publishing an update.
const FOR_TABLETS = /^config$|\b(prebuild|run:android|getAppConfig\.js)$/;

const readEnvironment = () =>
  Object.fromEntries(NAMES.filter((name) => process.env[name]).map((name) => [name, process.env[name]]));

const refuseUselessUpdates = ({ updates, android, runtimeVersion }) => {
  if (!updates?.url) return;
  // The update service would take any code that the address gives out.
  if (!updates.codeSigningCertificate) {
    throw new Error('app.json names an address for updates, but no codeSigningCertificate to check them with.');
  }
  // Without one the update service switches itself off, and no tablet would ever hear of an update.
  if (!(android.runtimeVersion ?? runtimeVersion)) {
    throw new Error('app.json names an address for updates, but no runtimeVersion to tell which builds they fit.');
  }
};

/** Completes app.json, and refuses a build that could never work. */
module.exports = ({ config }) => {
  refuseUselessUpdates(config);
  const android = readEnvironment();
  // An update without an address leaves both to the installed build.
  if (android.API_URL_SUFFIX) android.API_URL_SCHEME ??= 'https';
  else if (process.argv.some((argument) => FOR_TABLETS.test(argument))) {
    throw new Error("API_URL_SUFFIX is missing: set the host of the platform's API in .env (see docs/android.md).");
  }
  const plugins = [
    ...config.plugins,
    ['./scripts/android/withBraze', { apiKey: android.BRAZE_API_KEY }],
    ['./scripts/android/withBugsnag', { apiKey: android.BUGSNAG_API_KEY }],
    ['./scripts/android/withClearText', { isNeeded: android.API_URL_SCHEME === 'http' }],
  ];
  return { ...config, plugins, extra: { ...config.extra, clientEnv: { android } } };
};
