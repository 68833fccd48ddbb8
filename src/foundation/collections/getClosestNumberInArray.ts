/** The number nearest to the target; of two equally near ones the earlier. */
export const getClosestNumberInArray = (numbers: readonly [number, ...number[]], target: number) =>
  numbers.reduce((best, next) => (Math.abs(next - target) < Math.abs(best - target) ? next : best));
