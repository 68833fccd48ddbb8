export type ScreenOrientation = 'portrait' | 'landscape';

/** How the device is held. */
export interface Orientation {
  get(): ScreenOrientation;
  /** Tells of each turn from one orientation to the other; the answer ends the reports. */
  subscribe(listener: (orientation: ScreenOrientation) => void): () => void;
  /** Keeps the screen upright however the device is held. */
  lockPortrait(): Promise<void>;
  unlock(): Promise<void>;
}
