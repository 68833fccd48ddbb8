/** Runs on the animation thread as well. Between bounds that have crossed, the upper one holds. */
export const clamp = (value: number, lowerBound: number, upperBound: number) => {
  'worklet';
  return Math.min(upperBound, Math.max(lowerBound, value));
};
