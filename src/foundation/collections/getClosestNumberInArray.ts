/** Returns the number closest to the target. If two are equally close, the first one counts. */
export const getClosestNumberInArray = (numbers: readonly [number, ...number[]], target: number) =>
  numbers.reduce((best, next) => (Math.abs(next - target) < Math.abs(best - target) ? next : best));
