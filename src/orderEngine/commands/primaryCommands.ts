import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { PaymentInfo } from '@/api/contract/records/order';
import type { OrderCommandPayload, OrderCommandType } from '@/rdx/order/types';

/** What the choice of the main button depends on besides the order's state. */
export interface CommandFacts {
  isTakeaway: boolean;
  isOwnDelivery: boolean;
  isScheduled: boolean;
  isInstantParallel: boolean;
  /** Staff told the app that the preparation of a scheduled order began; the platform does not know. */
  isStartConfirmedLocally: boolean;
  cashOnPickup?: PaymentInfo;
  cashOnDropOff?: PaymentInfo;
}

interface CommandRule {
  when?: (facts: CommandFacts) => boolean;
  type: OrderCommandType;
  extras?: OrderCommandPayload;
  /** A dialog about cash opens. It stays where it is, and the button may have to wait for the money. */
  isCashDisabled?: (facts: CommandFacts) => boolean;
}

const escapeHatch = { is_instant_parallel_escape_hatch: true };
const mockTransition = { is_mock_scheduled_order_state_transition: true };

const isPickupCashOpen = ({ cashOnPickup }: CommandFacts) => !!cashOnPickup && cashOnPickup.state !== 'finished';

const scheduledStart: CommandRule = {
  when: (facts) => facts.isScheduled && !facts.isStartConfirmedLocally,
  type: 'DO_START_PREPARATION',
  extras: mockTransition,
};

const dismissal: CommandRule[] = [{ type: 'DO_DISMISS' }];

/** By the state that the app shows. The first rule that holds gives the button; without one, there is none. */
export const primaryCommands: Partial<Record<ExtendedProviderOrderState, CommandRule[]>> = {
  waiting_confirmation: [{ type: 'DO_ACCEPT' }],
  accepted: [
    { when: (facts) => facts.isTakeaway && !facts.isScheduled, type: 'DO_FINISH_PREPARATION' },
    {
      when: (facts) => facts.isInstantParallel && !facts.isScheduled,
      type: 'DO_START_WAITING_FOR_PREP_CONFIRMATION',
      extras: escapeHatch,
    },
  ],
  waiting_preparing_confirmation: [
    // Once begun, the order waits for the app's own word to reach the platform.
    scheduledStart,
    {
      when: (facts) => facts.isInstantParallel && !facts.isScheduled,
      type: 'DO_START_PREPARATION',
      extras: escapeHatch,
    },
  ],
  preparing: [scheduledStart, { type: 'DO_FINISH_PREPARATION' }],
  waiting_pickup: [
    {
      when: (facts) => isPickupCashOpen(facts) && facts.isTakeaway,
      type: 'OPEN_RECEIVE_TAKEAWAY_CASH',
      isCashDisabled: () => false,
    },
    {
      when: isPickupCashOpen,
      type: 'OPEN_RECEIVE_COURIER_CASH',
      isCashDisabled: ({ cashOnPickup }) => cashOnPickup?.state !== 'in_progress',
    },
    { when: (facts) => facts.isOwnDelivery || facts.isTakeaway, type: 'DO_PICKED_UP' },
  ],
  picked_up: [
    {
      when: (facts) => facts.isOwnDelivery && !!facts.cashOnDropOff,
      type: 'OPEN_RECEIVE_OWN_DELIVERY_CASH',
      isCashDisabled: ({ cashOnDropOff }) => cashOnDropOff?.state !== 'in_progress',
    },
    { when: (facts) => facts.isOwnDelivery, type: 'DO_DELIVERED' },
  ],
  did_not_respond: dismissal,
  rejected: dismissal,
  failed: dismissal,
};
