/** Long enough to see what was chosen. */
const PAUSE_MS = 400;

const waiting = new Map<number, ReturnType<typeof setTimeout>>();

/**
 * Acts on a choice when staff have seen it. Another choice for the same item takes its place, also one from a dialog that
 * was opened anew; nothing else stops it.
 */
export const afterChoice = (itemId: number, act: () => void) => {
  clearTimeout(waiting.get(itemId));
  const carryOut = () => {
    waiting.delete(itemId);
    act();
  };
  waiting.set(itemId, setTimeout(carryOut, PAUSE_MS));
};
