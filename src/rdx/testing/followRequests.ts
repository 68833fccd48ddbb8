/** For a request that gets no answer. */
const LONGEST_TRAVEL_MS = 500;
const STEP_MS = 250;

const realSetTimeout = setTimeout;
const wait = (milliseconds: number) => new Promise((resolve) => realSetTimeout(resolve, milliseconds));

/**
 * Lets time pass for the app, fast, while its requests still travel for real: the fake clock stands still for them, so that
 * none comes too late on a busy machine. To be called before the clock is faked.
 */
export const followRequests = () => {
  const send = globalThis.fetch;
  const travelling = new Set<Promise<unknown>>();
  jest.spyOn(globalThis, 'fetch').mockImplementation((...request) => {
    const reply = send(...request);
    const arrival = reply.then((response) => response.clone().text()).catch(() => {});
    const travel: Promise<unknown> = Promise.race([arrival, wait(LONGEST_TRAVEL_MS)]).then(() =>
      travelling.delete(travel),
    );
    travelling.add(travel);
    return reply;
  });
  return async (time: number) => {
    for (let passed = 0; passed < time; passed += STEP_MS) {
      // An answer may bring the next request.
      do {
        await Promise.all(travelling);
        await wait(1);
      } while (travelling.size > 0);
      await jest.advanceTimersByTimeAsync(Math.min(STEP_MS, time - passed));
    }
  };
};
