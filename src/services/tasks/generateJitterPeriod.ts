/** Draws a wait between two bounds, both included, on the grid of the given step. */
export const generateJitterPeriod = (lowerBound: number, upperBound: number, step: number) => {
  const lastStep = Math.floor((upperBound - lowerBound) / step);
  return lowerBound + Math.floor(Math.random() * (lastStep + 1)) * step;
};
