import { pause } from './pause';

/** Maximum duration of a chunk. A frame has 16 ms, and rendering needs part of them. */
const CHUNK_MS = 8;

/**
 * Runs long work in short chunks, between which the app handles touches and renders. The generator yields wherever the
 * work can be interrupted. There is also a pause before the first chunk and after the last.
 */
export const runInChunks = async <Result>(work: Generator<void, Result>): Promise<Result> => {
  for (;;) {
    await pause();
    const end = performance.now() + CHUNK_MS;
    let step = work.next();
    while (!step.done && performance.now() < end) step = work.next();
    if (!step.done) continue;
    await pause();
    return step.value;
  }
};
