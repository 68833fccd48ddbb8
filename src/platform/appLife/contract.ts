export type ForegroundState = 'active' | 'background' | 'inactive';

/** The life of the application's process, and what the platform does about it. */
export interface AppLife {
  getState(): ForegroundState;
  subscribeToState(listener: (state: ForegroundState) => void): () => void;
  /** Leaves the app and ends its process with the given code. */
  exit(code: number): void;
  /** Starts the app again from its entry point. */
  restart(): void;
  /** Errors that no code caught; they no longer reach the platform's own handler. */
  handleUncaughtErrors(handler: (error: unknown, isFatal: boolean) => void): void;
  /** Crashes of the native side, as far as the platform reports them. */
  handleNativeCrashes(handler: (exceptionText: string) => void): void;
}
