/** Android's own way to show an order over whatever is on the screen, and the two rights that it needs. */
export interface NativeOrderAlert {
  canUseFullScreenIntent(): boolean;
  canOpenFullScreenIntentSettings(): boolean;
  openFullScreenIntentSettings(): void;
  canDrawOverlays(): boolean;
  canOpenOverlaySettings(): boolean;
  openOverlaySettings(): void;
  isNativeOrderAlertActive(): boolean;
  addOrderAlertStatusChangedListener(listener: (status: { active: boolean }) => void): { remove(): void };
}
