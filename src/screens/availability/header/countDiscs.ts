/** A disc and the gap next to it. */
const PLACE_WIDTH = 40;

/** How many discs fit into the width. If not all do, the last place shows the number of hidden ones. */
export const countDiscs = (width: number, providerCount: number) => {
  const places = Math.floor(width / PLACE_WIDTH);
  if (places >= providerCount) return { shown: providerCount, hidden: 0 };
  const shown = Math.max(0, places - 1);
  return { shown, hidden: places > 0 ? providerCount - shown : 0 };
};
