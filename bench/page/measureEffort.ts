import type { CDPSession, Page } from 'playwright-core';

/** What something cost the page. */
export interface Effort {
  /** Milliseconds in scripts. */
  script: number;
  /** The longest time without a new picture, in milliseconds. */
  longestFrame: number;
}

/** Runs in the page: notes the longest time between two frames until it is read. */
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

/** Measures the page while something is done to it. */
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
