export interface WebPage {
  /** Scheme, host and port that the app's page came from; null when the app is no web page. */
  readonly origin: string | null;
}
