/** Keeps the process and its scripts running while the app is in the background. */
export interface KeepAlive {
  /**
   * Call this while the app loads. Android runs `work` when it has restarted the app, possibly without a screen. `startAgain` is
   * called when the scripts load in the background although the service should be running: then it has to be started again.
   */
  registerTask(work: () => void, startAgain: () => void): void;
  /**
   * Lasts until `stop`, and shows a notification on Android. Resolves to false when the device may end it earlier, so that it
   * has to be started again.
   */
  start(): Promise<boolean>;
  stop(): Promise<void>;
}
