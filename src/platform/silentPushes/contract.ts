export interface PushWork {
  /** Takes the data of a push as the device hands it over. */
  take(data: unknown): Promise<void>;
  /** Whose pushes are wanted, where the device itself has no address for them. */
  getUserId(): string | number | null | undefined;
}

/** Pushes that ask the app itself for something. They come also while no screen is up. */
export interface SilentPushes {
  /** Fails when this device won't bring any. The work is loaded with the first. */
  register(taskName: string, loadWork: () => Promise<PushWork>): Promise<void>;
}
