/** What the engine offers beside the language. */
interface Engine {
  enablePromiseRejectionTracker?(options: {
    allRejections: boolean;
    onUnhandled(id: number, reason: unknown): void;
  }): void;
}

let tell = (_reason: unknown) => {};

/** The engine tells only who asked last. */
export const listenToRejections = () => {
  const engine: Engine | null = HermesInternal;
  engine?.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_, reason) => tell(reason) });
};

/** Only in development builds does React Native itself tell of rejections that nobody handles. */
export const handleRejections = (handler: (reason: unknown) => void) => {
  tell = handler;
  listenToRejections();
};
