interface Timer {
  act(): void;
  due: number;
  /** Interval in milliseconds; 0 for timers that run once. */
  every: number;
  /** Set by the app's JavaScript, not by the fake device. */
  isOfScripts: boolean;
}

/** Timers in real time, which can be fast-forwarded. Android pauses those of JavaScript while `areScriptsHeld`. */
export const createClock = (skipped: number, areScriptsHeld: () => boolean) => {
  const timers = new Map<number, Timer>();
  let lastId = 0;
  let ahead = skipped;
  let isStopped = false;
  let alarm: NodeJS.Timeout | undefined;
  const now = () => performance.now() + ahead;
  const mayGoOff = ({ isOfScripts }: Timer) => !(isOfScripts && areScriptsHeld());
  const wait = () => {
    clearTimeout(alarm);
    // A late response could still set timers, which must not run any more.
    if (isStopped) return;
    const next = Math.min(...[...timers.values()].filter(mayGoOff).map(({ due }) => due));
    if (Number.isFinite(next)) alarm = setTimeout(goOff, Math.max(0, next - now()));
  };
  const goOff = () => {
    const due = [...timers].filter(([, timer]) => timer.due <= now()).sort(([, one], [, other]) => one.due - other.due);
    for (const [id, timer] of due) {
      if (!timers.has(id) || !mayGoOff(timer)) continue;
      if (timer.every) timer.due = now() + timer.every;
      else timers.delete(id);
      timer.act();
    }
    wait();
  };
  return {
    now,
    getAhead: () => ahead,
    setTimer(act: () => void, ms: number, repeats: boolean, isOfScripts = false) {
      lastId += 1;
      const every = repeats ? Math.max(1, ms) : 0;
      timers.set(lastId, { act, due: now() + Math.max(0, ms), every, isOfScripts });
      wait();
      return lastId;
    },
    clearTimer: (id: number) => void timers.delete(id),
    /** To be called when `areScriptsHeld` may have changed. */
    wake: wait,
    skip(ms: number) {
      ahead += ms;
      wait();
    },
    stop() {
      isStopped = true;
      clearTimeout(alarm);
    },
  };
};
