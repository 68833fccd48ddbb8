import { useState } from 'react';

const NOTHING: ReadonlySet<number> = new Set();

/** The dishes of an order that staff ticked, by their menu item ids and in the order of the ticks. */
export const useOrderItemsSelection = () => {
  const [selection, setSelection] = useState(NOTHING);
  const select = (menuItemId: number, isTicked: boolean) =>
    setSelection((previous) => {
      const others = [...previous].filter((id) => id !== menuItemId);
      return new Set(isTicked ? [...others, menuItemId] : others);
    });
  return { selection, select };
};
