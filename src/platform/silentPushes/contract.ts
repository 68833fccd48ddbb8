export interface PushWork {
  /** Handles the data of a push, in the form in which the device delivers it. */
  handlePush(data: unknown): Promise<void>;
  /** The user whose pushes are fetched, where the device itself doesn't receive any. */
  getUserId(): string | number | null | undefined;
}

/** Pushes that aren't shown, but handled by the app, even while it has no screen. */
export interface SilentPushes {
  /** Rejects when this device can't receive any. `loadWork` imports the code that handles them. */
  register(taskName: string, loadWork: () => Promise<PushWork>): Promise<void>;
}
