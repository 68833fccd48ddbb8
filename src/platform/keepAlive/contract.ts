/** Keeps the process running, and its scripts with it, while the app is not in the foreground. */
export interface KeepAlive {
  /**
   * What the device has the app do when it brings it back, which may be before any screen. Called while the app loads.
   * Scripts that are loaded anew behind another app lose the service's hold on them, and have to start it again.
   */
  registerTask(work: () => void, startAgain: () => void): void;
  /**
   * Lasts until `stop`, and shows staff a notice where the device has such. Answers false when the device may end it earlier,
   * so that it has to be started once more.
   */
  start(): Promise<boolean>;
  stop(): Promise<void>;
}
