import { useState } from 'react';
import { rejectionReasonOptions } from '@/orderEngine/rejectionReasonOptions';

const NONE = -1;

/** The chosen reason. That dishes are sold out is none yet: it opens the list of the dishes. */
export const useRejectionReason = (openOrderItems: () => void) => {
  const [chosen, setChosen] = useState(NONE);
  const choose = (position: number) => {
    const leadsOn = rejectionReasonOptions[position]?.reason === 'items_out_of_stock';
    setChosen(leadsOn ? NONE : position);
    if (leadsOn) openOrderItems();
  };
  const reset = () => setChosen(NONE);
  return { chosen, reason: rejectionReasonOptions[chosen]?.reason, choose, reset };
};
