import { pause } from './pause';

/** How long a piece may take: a frame has sixteen milliseconds, and others need some of them. */
const PIECE_IN_MS = 8;

/**
 * Does long work in short pieces, between which touches are answered and frames drawn. The work rests where it may stop.
 * What comes before it and what follows from it have a turn of their own.
 */
export const finishInPieces = async <Result>(work: Generator<void, Result>): Promise<Result> => {
  for (;;) {
    await pause();
    const end = performance.now() + PIECE_IN_MS;
    let step = work.next();
    while (!step.done && performance.now() < end) step = work.next();
    if (!step.done) continue;
    await pause();
    return step.value;
  }
};
