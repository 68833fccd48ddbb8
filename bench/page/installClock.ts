interface Timer {
  due: number;
  every?: number;
  act(): void;
  native: number;
}

/**
 * Runs in the page before the app. `fastForward` moves the clock and the timers ahead, but not while a response is pending:
 * requests would run into their timeouts. Otherwise time passes normally.
 */
export const installClock = () => {
  const { setTimeout: start, clearTimeout: stop, fetch: ask } = window;
  const readClock = Date.now;
  const timers = new Map<number, Timer>();
  const { port1, port2 } = new MessageChannel();
  let ahead = 0;
  let lastId = 0;
  let awaited = 0;
  const now = () => readClock() + ahead;

  const remove = (id: number) => {
    stop(timers.get(id)?.native);
    timers.delete(id);
  };
  const arm = (id: number, timer: Timer) => {
    timers.set(id, timer);
    timer.native = start(() => ring(id, timer), timer.due - now());
  };
  const ring = (id: number, timer: Timer) => {
    remove(id);
    if (timer.every !== undefined) arm(id, { ...timer, due: timer.due + timer.every });
    timer.act();
  };
  const add =
    (isRepeated: boolean) =>
    (act: (...values: unknown[]) => void, delay = 0, ...values: unknown[]) => {
      lastId += 1;
      const every = isRepeated ? Math.max(delay, 1) : undefined;
      arm(lastId, { due: now() + delay, every, act: () => act(...values), native: 0 });
      return lastId;
    };

  /** Moves the clock forward to the next timer, and runs it. */
  const skip = (end: number) => {
    const [next] = [...timers].sort(([, one], [, other]) => one.due - other.due);
    ahead += Math.max(0, Math.min(next?.[1].due ?? end, end) - now());
    if (next && next[1].due <= now()) ring(...next);
  };
  /** Resolves in a new task, after the promise callbacks and the renders that are pending. */
  const turn = () =>
    new Promise((resolve) => {
      port1.onmessage = resolve;
      port2.postMessage(null);
    });
  const fastForward = async (milliseconds: number) => {
    for (const end = now() + milliseconds; now() < end; await turn()) if (awaited === 0) skip(end);
  };

  const fetchAndCount: typeof ask = async (...request) => {
    awaited += 1;
    const answer = ask(...request);
    const end = () => {
      awaited -= 1;
    };
    answer.then((response) => response.clone().arrayBuffer()).then(end, end);
    return answer;
  };
  const ShiftedDate = new Proxy(Date, {
    construct: (target, values, origin) => Reflect.construct(target, values.length > 0 ? values : [now()], origin),
  });
  ShiftedDate.now = now;
  Object.assign(window, {
    fastForward,
    Date: ShiftedDate,
    setTimeout: add(false),
    setInterval: add(true),
    clearTimeout: remove,
    clearInterval: remove,
    fetch: fetchAndCount,
  });
};
