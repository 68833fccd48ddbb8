/** A function that Hermes has beside the standard ones. */
interface Engine {
  enablePromiseRejectionTracker?(options: {
    allRejections: boolean;
    onUnhandled(id: number, reason: unknown): void;
  }): void;
}

let report = (_reason: unknown) => {};

/** Hermes reports only to the tracker that was registered last. */
export const listenToRejections = () => {
  const engine: Engine | null = HermesInternal;
  engine?.enablePromiseRejectionTracker?.({ allRejections: true, onUnhandled: (_, reason) => report(reason) });
};

/** React Native itself reports unhandled rejections in development builds only. */
export const handleRejections = (handler: (reason: unknown) => void) => {
  report = handler;
  listenToRejections();
};
