const STEPS = 20;

const roundTo = (value: number, unit: number) => Math.round(value / unit) * unit;

/** How much of a circle's line is left out. It goes in steps of 5 %, so that not every passing second is drawn. */
export const getRingOffset = (circumference: number, progress: number) => {
  const missing = 1 - Math.min(Math.max(progress, 0), 1);
  return roundTo((Math.round(missing * STEPS) / STEPS) * circumference, 0.05);
};
