/** The picture that the system shows until the app draws for the first time. */
export interface SplashScreen {
  hide(): void;
}
