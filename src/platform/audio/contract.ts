/** One sound, ready to be played. */
export interface AudioPlayer {
  /** Plays from the present position. On a device that keeps silent until it is touched, it plays from the first touch on. */
  play(options: { loop: boolean }): Promise<void>;
  pause(): void;
  rewind(): Promise<void>;
  release(): void;
}

export interface Audio {
  /** Plays in silent mode, beside the sound of other apps, and while the app is in the background. */
  setMode(): Promise<void>;
  /** Loads a bundled sound. What cannot be loaded fails, or breaks down later; then it takes a new player to hear the sound. */
  createPlayer(asset: number, onBreakdown: (error: Error) => void): Promise<AudioPlayer>;
  /** Tells whether the device keeps the app silent until somebody touches the screen, and when that is over. */
  subscribeToSilence(listener: (isKeptSilent: boolean) => void): () => void;
}
