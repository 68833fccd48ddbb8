interface Timer {
  act(): void;
  due: number;
  /** 0 for one that goes off once. */
  every: number;
  /** Set by the app's scripts, not by the device. */
  isOfScripts: boolean;
}

/** The timers of the app. Time passes as ever, and can be skipped. Those of its scripts wait while they are held. */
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
    // An answer that comes late would start the app's clockwork again.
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
    /** Looks again whether the scripts are held. */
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
