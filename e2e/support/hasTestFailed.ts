interface Runner {
  currentlyRunningTest?: { errors: readonly unknown[] };
}

/**
 * For hooks, which Jest tells nothing about the test before them. Its runner keeps that under a symbol of its own. Should
 * that ever be gone, every test counts as failed.
 */
export const hasTestFailed = () => {
  const key = Object.getOwnPropertySymbols(globalThis).find(({ description }) => description === 'JEST_STATE_SYMBOL');
  const runner: Runner = key ? Reflect.get(globalThis, key) : {};
  return runner.currentlyRunningTest?.errors.length !== 0;
};
