/** Keeps the process and its scripts running while the app is in the background. */
export interface KeepAlive {
  /**
   * Call this while the app loads. `work` runs whenever the service starts, also when Android starts the app without a screen,
   * and when the scripts were loaded again, such as after an error in native code.
   */
  registerTask(work: (isAfterNativeError: boolean) => void): void;
  /**
   * Lasts until `stop`, and shows a notification on Android. Resolves to false when the device may end it earlier, so that it
   * has to be started again.
   */
  start(): Promise<boolean>;
  stop(): Promise<void>;
  /**
   * Resolves in a task that no timer has started. A loop of timers has to await this: in a hidden tab, browsers run a timer only
   * once a minute if a timer started it, another one that timer, and so on.
   */
  leaveTimer(): Promise<void>;
}
