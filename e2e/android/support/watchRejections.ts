import vm from 'node:vm';

type Report = (reason: unknown) => void;
type Listener = (reason: unknown, promise: Promise<unknown>) => void;

// Jest gives tests a copy of `process`, which gets no events. This is the real one.
const { process } = new vm.Script('globalThis').runInThisContext() as typeof globalThis;

const EVENT = 'unhandledRejection';
/** By `Promise.prototype`, which differs for each realm. */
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

/** Reports the unhandled rejections of a realm. Jest would count them as errors of the test. */
export const watchRejections = (realm: vm.Context, report: Report) =>
  reports.set(vm.runInContext('Promise.prototype', realm), report);
