import { appInformation } from '@/platform/appInformation';
import { clientEnv } from './clientEnv';
import { timers } from './timers';

const DAY_IN_MS = 86_400_000;

const identity = {
  appName: 'TarvDeliveryProvider',
  version: appInformation.version,
  versionForLicense: appInformation.version,
  defaultLocale: 'en-US',
  isE2E: clientEnv.IS_E2E === true,
  userType: 'provider',
  /** The member of the access token that holds the account's id. */
  userIdKey: 'provider_id',
  credentialsKey: 'user_credentials',
};

const addresses = {
  apiBaseUrl: `${clientEnv.API_URL_SCHEME}://${clientEnv.API_URL_SUFFIX}`,
  environmentBaseUrl: {
    live: clientEnv.API_LIVE_URL ?? 'https://api.tarv.example',
    prelive: clientEnv.API_PRELIVE_URL ?? 'https://api.prelive.tarv.example',
  },
  licensesUrl: `${clientEnv.WEBSITE_URL ?? 'https://food.tarv.example'}/en-US/licenses/`,
  partnerPortalUrl: clientEnv.PARTNER_PORTAL_URL ?? 'https://partners.tarv.example',
  /** When a push opens a page on one of these hosts, the page may get the access token. */
  hostsTrustedWithAccessToken: [
    clientEnv.API_URL_SUFFIX,
    clientEnv.SUPPORT_HOST,
    'api.tarv.example',
    'api.prelive.tarv.example',
  ],
  appDetails: { marketUrl: `https://play.google.com/store/apps/details?id=${appInformation.applicationId}` },
};

const session = {
  /** When the access token expires within this time, requests wait for a new one. */
  accessTokenBlockingTimeoutBeforeExpiryInSeconds: 10,
  /** When the access token expires within this time, a new one is fetched in parallel with the request. */
  accessTokenRefreshTimeoutBeforeExpiryInSeconds: 300,
  sessionIdValidityMilliseconds: 3_600_000,
};

const crashReporters = {
  bugsnag: { apiKey: clientEnv.BUGSNAG_API_KEY, codeBundleIdentifier: clientEnv.CODE_BUNDLE_IDENTIFIER },
  sentry: { dsn: clientEnv.SENTRY_SAAS_DSN },
};

const messaging = { braze: { apiKey: clientEnv.BRAZE_API_KEY, endpoint: clientEnv.BRAZE_ENDPOINT } };

const polling = {
  pollingInterval: 4000,
  /** Both bounds are whole powers of two in seconds, since the time-out only ever doubles or halves. */
  minPollingTimeout: 2000,
  maxPollingTimeout: 64_000,
  fastPollingRequestCountToDecreaseTimeout: 2,
  /** Without a response for this long, the platform counts as unreachable. */
  serverConnectivityIntervalInMS: 30_000,
  incomingOrderModalTimeoutWhenOffline: 5000,
  userIdleThreshold: 30_000,
};

const reminders = {
  outOfStockReminderInterval: DAY_IN_MS,
  hiddenItemsReminderInterval: DAY_IN_MS,
  permissionsReminderInterval: DAY_IN_MS,
  updateReminderInterval: DAY_IN_MS,
};

const pages = {
  inAppNotificationsPageSize: 25,
  orderHistoryPageSize: 20,
  maxOrderHistoryEntryLimitPerTimeWindow: 10_000,
  maxOrderHistoryTimeWindowSizeInDays: 7,
  /** After this many seconds of history without any order, no older history is requested. */
  maxOrderHistoryTimeToQueryForEmptyPages: 2_592_000,
};

const accountRecovery = {
  // One second more than the platform's own limit, so that a request is never a moment too early.
  blockRecoveryPinRequestsForSeconds: 31,
  blockRecoveryPinValidationForSeconds: 16,
};

/** The constant settings of the application. Times are milliseconds unless the name says otherwise. */
export const config = {
  ...identity,
  ...addresses,
  ...session,
  ...crashReporters,
  ...messaging,
  ...polling,
  /** The loading spinner offers a restart after this long. */
  appInitTimeout: 30_000,
  ...reminders,
  timers,
  ...pages,
  ...accountRecovery,
};

export type Config = typeof config;
