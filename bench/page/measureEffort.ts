import type { CDPSession, Page } from 'playwright-core';

/** The page's work during a measurement. */
export interface Effort {
  /** Time in JavaScript, in milliseconds. */
  script: number;
  /** The longest time between two frames, in milliseconds. */
  longestFrame: number;
}

/** For the longest frame. Measured so far: 18 to 48 ms. */
export const FRAME_AIM = { of: 'app', most: 60 } as const;

/** Runs in the page: measures the longest time between two frames, until `endFrames` returns it. */
const watchFrames = () => {
  let last = performance.now();
  let longest = 0;
  let isWatching = true;
  const note = () => {
    const now = performance.now();
    longest = Math.max(longest, now - last);
    last = now;
    if (isWatching) requestAnimationFrame(note);
  };
  requestAnimationFrame(() => {
    last = performance.now();
    requestAnimationFrame(note);
  });
  Object.assign(window, {
    endFrames: () => {
      isWatching = false;
      return longest;
    },
  });
};

const readScriptTime = async (session: CDPSession) => {
  const { metrics } = await session.send('Performance.getMetrics');
  return 1000 * (metrics.find(({ name }) => name === 'ScriptDuration')?.value ?? Number.NaN);
};

/** Measures the page's work while `act` runs. */
export const measureEffort = async (page: Page, act: () => Promise<unknown>): Promise<Effort> => {
  const session = await page.context().newCDPSession(page);
  await session.send('Performance.enable');
  await page.evaluate(watchFrames);
  const before = await readScriptTime(session);
  await act();
  const script = (await readScriptTime(session)) - before;
  const longestFrame = await page.evaluate<number>('endFrames()');
  await session.detach();
  return { script, longestFrame };
};
