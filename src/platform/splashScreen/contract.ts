/** The picture that Android shows until the app's first render. */
export interface SplashScreen {
  hide(): void;
}
