/** One sound, ready to be played. Browsers stop it when another player starts. */
export interface AudioPlayer {
  /** Where sound is blocked until the first touch, it starts with that touch. */
  play(options: { loop: boolean }): Promise<void>;
  /** Also rewinds the sound. */
  stop(): Promise<void>;
  release(): void;
}

export interface Audio {
  /** Lets the app play sound in silent mode, together with other apps, and while it is in the background. */
  setMode(): Promise<void>;
  /** Loads a bundled sound. After `onFailure` the player can't be used any more, and the sound needs a new one. */
  createPlayer(asset: number, onFailure: (error: Error) => void): Promise<AudioPlayer>;
  /** Reports whether sound is blocked until the first touch of the screen, and when that ends. */
  subscribeToSoundBlock(listener: (isBlocked: boolean) => void): () => void;
}
