/** The native alert that shows a new order over other apps on Android, and the two permissions that it needs. */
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
