/**
 * Averages the two middle values, or the single one twice; empty gives NaN.
 */
export const median = (values: readonly number[]) => {
  const sorted = [...values].sort((one, other) => one - other);
  const middle = (sorted.length - 1) / 2;
  return ((sorted[Math.floor(middle)] ?? Number.NaN) + (sorted[Math.ceil(middle)] ?? Number.NaN)) / 2;
};
