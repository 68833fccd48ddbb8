/** How long a piece may take: a frame has sixteen milliseconds, and others need some of them. */
const PIECE_IN_MS = 8;

const pause = () => new Promise((resolve) => setTimeout(resolve));

/** Does long work in short pieces, between which touches are answered and frames drawn. The work rests where it may stop. */
export const finishInPieces = async <Result>(work: Generator<void, Result>): Promise<Result> => {
  let end = performance.now() + PIECE_IN_MS;
  for (;;) {
    const step = work.next();
    if (step.done) return step.value;
    if (performance.now() < end) continue;
    await pause();
    end = performance.now() + PIECE_IN_MS;
  }
};
