/** Makes the alert for a new order visible on the lock screen and over other apps, and opens the settings for that. */
export interface OrderAlert {
  canUseFullScreenIntent(): boolean;
  canOpenFullScreenIntentSettings(): boolean;
  openFullScreenIntentSettings(): void;
  canDrawOverlays(): boolean;
  canOpenOverlaySettings(): boolean;
  openOverlaySettings(): void;
  /** Turns the screen on and shows the app on it until this is called with false. Never throws. */
  setVisible(isVisible: boolean): void;
}
