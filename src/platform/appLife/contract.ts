export type ForegroundState = 'active' | 'background' | 'inactive';

/** The state of the app's process, its exit and restart, and the errors that would crash it. */
export interface AppLife {
  getState(): ForegroundState;
  subscribeToState(listener: (state: ForegroundState) => void): () => void;
  /** Leaves the app and ends its process with the given code. */
  exit(code: number): void;
  /** Starts the app again from its entry point. */
  restart(): void;
  /** Handles uncaught errors and unhandled rejections, on Android instead of React Native's own handler. */
  handleUncaughtErrors(handler: (error: unknown, isFatal: boolean) => void): void;
  /** Handles crashes of native code, where they are reported. */
  handleNativeCrashes(handler: (exceptionText: string) => void): void;
}
