export interface WebPage {
  /** Scheme, host and port of the app's page; null on Android. */
  readonly origin: string | null;
}
