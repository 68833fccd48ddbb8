/** Requests without a response aren't awaited longer than this. */
const REQUEST_TIMEOUT_MS = 500;
const STEP_MS = 250;

const realSetTimeout = setTimeout;
const wait = (milliseconds: number) => new Promise((resolve) => realSetTimeout(resolve, milliseconds));

/**
 * Returns a function that advances the fake clock quickly, but stops it while requests are pending. These are real, and
 * could otherwise time out on a busy machine. Must be called before the clock is faked.
 */
export const followRequests = () => {
  const send = globalThis.fetch;
  const pending = new Set<Promise<unknown>>();
  jest.spyOn(globalThis, 'fetch').mockImplementation((...args) => {
    const reply = send(...args);
    const arrival = reply.then((response) => response.clone().text()).catch(() => {});
    const request: Promise<unknown> = Promise.race([arrival, wait(REQUEST_TIMEOUT_MS)]).then(() =>
      pending.delete(request),
    );
    pending.add(request);
    return reply;
  });
  return async (time: number) => {
    for (let passed = 0; passed < time; passed += STEP_MS) {
      // A response may cause the next request.
      do {
        await Promise.all(pending);
        await wait(1);
      } while (pending.size > 0);
      await jest.advanceTimersByTimeAsync(Math.min(STEP_MS, time - passed));
    }
  };
};
