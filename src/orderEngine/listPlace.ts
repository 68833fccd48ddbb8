import type { DeliveryType, ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { OrderFlags } from './OrderInfoMapping';

// Where an order stands in the list, and when it leaves it.

const groups: Record<ExtendedProviderOrderState, number> = {
  dispatch_first_init: 10,
  waiting_confirmation: 10,
  waiting_preparing_confirmation: 20,
  preparing: 20,
  accepted: 20,
  waiting_pickup: 30,
  failed: 40,
  rejected: 40,
  did_not_respond: 40,
  picked_up: 40,
  delivered: 50,
};

/** The lowest group comes first. An accepted order stands back where the platform says when to begin. */
export const getSortingKey = ({ provider_state_for_app: state }: ApiOrderDetails, flags: OrderFlags) => {
  const isPlatformTiming = flags.is_non_instant_parallel_enabled_for_order && !flags.is_delivery_type_takeaway;
  return state === 'accepted' && isPlatformTiming ? 30 : groups[state];
};

const goneOncePickedUp: DeliveryType[] = ['robot', 'platform', 'takeaway', 'dine_in'];

/** Nothing more is to be done with the order. */
export const calculateShouldBeDismissed = ({ provider_state_for_app: state, delivery_type }: ApiOrderDetails) =>
  state === 'picked_up'
    ? goneOncePickedUp.includes(delivery_type)
    : state === 'delivered' && delivery_type === 'own_delivery';
