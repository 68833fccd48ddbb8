import vm from 'node:vm';

type Report = (reason: unknown) => void;
type Listener = (reason: unknown, promise: Promise<unknown>) => void;

// Jest gives its tests a copy of `process`, which hears of nothing.
const { process } = new vm.Script('globalThis').runInThisContext() as typeof globalThis;

const EVENT = 'unhandledRejection';
/** By the promises of each realm. */
const reports = new Map<unknown, Report>();
let others: Listener[] = [];

const sort: Listener = (reason, promise) => {
  const report = reports.get(Object.getPrototypeOf(promise));
  if (report) report(reason);
  else for (const listener of others) listener(reason, promise);
};

beforeAll(() => {
  others = process.listeners(EVENT);
  process.removeAllListeners(EVENT);
  process.on(EVENT, sort);
});
afterAll(() => {
  process.off(EVENT, sort);
  for (const listener of others) process.on(EVENT, listener);
});

/** Reports the promises of a realm that fail while nobody handles them. Jest would take them for errors of the test. */
export const watchRejections = (realm: vm.Context, report: Report) =>
  reports.set(vm.runInContext('Promise.prototype', realm), report);
