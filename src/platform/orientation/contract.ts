export type ScreenOrientation = 'portrait' | 'landscape';

/** How the device is held. */
export interface Orientation {
  get(): ScreenOrientation;
  /** Calls the listener when the orientation changes. Returns the function to unsubscribe. */
  subscribe(listener: (orientation: ScreenOrientation) => void): () => void;
  /** Keeps the screen upright however the device is held. */
  lockPortrait(): Promise<void>;
  unlock(): Promise<void>;
}
