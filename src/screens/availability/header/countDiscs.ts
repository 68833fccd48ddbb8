/** A disc with the gap beside it. */
const PLACE_WIDTH = 40;

/** How many discs show in that width. Unless all fit, the last place goes to the number of the others. */
export const countDiscs = (width: number, providerCount: number) => {
  const places = Math.floor(width / PLACE_WIDTH);
  if (places >= providerCount) return { shown: providerCount, hidden: 0 };
  const shown = Math.max(0, places - 1);
  return { shown, hidden: places > 0 ? providerCount - shown : 0 };
};
