/** Settings that differ between deployments. They come from the build, or from the server of the web app. */
export interface BuildEnvironment {
  API_URL_SCHEME?: string;
  API_URL_SUFFIX?: string;
  /** The platform's production and staging servers, which developers can choose between. */
  API_LIVE_URL?: string;
  API_PRELIVE_URL?: string;
  /** The platform's public website, which has the licences. */
  WEBSITE_URL?: string;
  /** The page where restaurants sign up, until the platform sends its address. */
  PARTNER_PORTAL_URL?: string;
  /** The host of the platform's support pages. A push may open them with the access token. */
  SUPPORT_HOST?: string;
  /** Key of the customer-messaging SDK, and the host that it connects to. */
  BRAZE_API_KEY?: string;
  BRAZE_ENDPOINT?: string;
  BUGSNAG_API_KEY?: string;
  CODE_BUNDLE_IDENTIFIER?: string;
  SENTRY_SAAS_DSN?: string;
  IS_E2E?: boolean;
  APP_STAGE?: string;
  DISABLE_YELLOW_BOX_WARNINGS?: boolean;
}
