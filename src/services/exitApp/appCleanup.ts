/** What must not outlive the process is let go here, in the order of registration, before an exit or a restart. */
const callbacks: (() => void)[] = [];

/** The callback may run more than once in a run. */
export const registerAppCleanupCallback = (callback: () => void) => {
  callbacks.push(callback);
};

export const runAppCleanup = () => {
  for (const callback of callbacks) callback();
};
