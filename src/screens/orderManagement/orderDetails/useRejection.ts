import { useCallback, useState } from 'react';
import type { ProviderRejectReason } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderCommand } from '@/rdx/order/types';
import { generateRejectReasonData } from './generateRejectReasonData';
import { useOrderItemsSelection } from './useOrderItemsSelection';

/** The rejection of an order beside the order list: first the reason, then perhaps the dishes that are sold out. */
export const useRejection = (runAction: (command: OrderCommand) => void) => {
  const [step, setStep] = useState<'reasons' | 'items' | null>(null);
  const { selection, select, clear } = useOrderItemsSelection();

  const openReasons = useCallback(() => setStep('reasons'), []);
  const openItems = useCallback(() => setStep('items'), []);
  const close = useCallback(() => setStep(null), []);
  const reset = useCallback(() => {
    close();
    clear();
  }, [close, clear]);

  const reject = useCallback(
    (order_id: string, reason: ProviderRejectReason) => {
      close();
      runAction({
        type: 'DO_REJECT',
        payload: { order_id, reason, reason_data: generateRejectReasonData(reason, selection) },
        on_success_command: { type: 'DO_DISMISS', payload: { order_id } },
      });
    },
    [close, runAction, selection],
  );

  return { step, openReasons, openItems, close, reset, reject, selection, select };
};
