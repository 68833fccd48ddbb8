/** The members of `BuildEnvironment` (src/platform/buildEnvironment), which the Android build reads from its environment or `.env`. */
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
  'DISABLE_YELLOW_BOX_WARNINGS',
  'IS_E2E',
  'PARTNER_PORTAL_URL',
  'SENTRY_SAAS_DSN',
  'SUPPORT_HOST',
  'WEBSITE_URL',
];

// The commands whose configuration gets into the Android app: generating the project, Gradle's build, and publishing an update.
const ANDROID_COMMANDS = /^config$|\b(prebuild|run:android|getAppConfig\.js)$/;

/** Environment variables are always texts, also those of switches. */
const readValue = (text) => (text === 'true' || text === 'false' ? text === 'true' : text);

const readEnvironment = () =>
  Object.fromEntries(NAMES.filter((name) => process.env[name]).map((name) => [name, readValue(process.env[name])]));

const checkUpdateSettings = ({ updates, android, runtimeVersion }) => {
  if (!updates?.url) return;
  // The app would run any code that this address returns.
  if (!updates.codeSigningCertificate) {
    throw new Error('app.json contains an address for updates, but no codeSigningCertificate to verify them.');
  }
  // Without one, the update service is disabled, and tablets would never get an update.
  if (!(android.runtimeVersion ?? runtimeVersion)) {
    throw new Error(
      'app.json contains an address for updates, but no runtimeVersion to tell which builds they are for.',
    );
  }
};

/** Completes app.json, and fails if the app could not work with it. */
module.exports = ({ config }) => {
  checkUpdateSettings(config);
  const android = readEnvironment();
  // Without an address, an update uses that of the installed build.
  if (android.API_URL_SUFFIX) android.API_URL_SCHEME ??= 'https';
  else if (process.argv.some((argument) => ANDROID_COMMANDS.test(argument))) {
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
