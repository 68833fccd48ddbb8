/** What the build, or the server that hands out the web app, supplies; it differs from one deployment to the next. */
export interface BuildEnvironment {
  API_URL_SCHEME?: string;
  API_URL_SUFFIX?: string;
  /** Where developers find the platform that restaurants use, and the one that tries out what comes next. */
  API_LIVE_URL?: string;
  API_PRELIVE_URL?: string;
  /** The platform's public web site, where the licences stand. */
  WEBSITE_URL?: string;
  /** Of the customer-messaging SDK, with the host that it speaks to. */
  BRAZE_API_KEY?: string;
  BRAZE_ENDPOINT?: string;
  BUGSNAG_API_KEY?: string;
  CODE_BUNDLE_IDENTIFIER?: string;
  SENTRY_SAAS_DSN?: string;
  IS_E2E?: boolean;
  APP_STAGE?: string;
  DISABLE_YELLOW_BOX_WARNINGS?: boolean;
}
