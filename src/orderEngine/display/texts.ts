import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { OrderCourier } from '@/api/contract/records/order';
import type { MessageId } from '@/foundation/keys/messageIds';
import { isOrderFailedReason, type OrderDisplayText, type TextHighlight } from '@/rdx/order/types';
import type { IconName } from '@/uikit/tokens/iconGlyphs';

export const message = (intlId: MessageId): OrderDisplayText => ({ intl_props: { intl_id: intlId } });

/** Stands out from the card: something is to be done, such as taking cash. */
export const onBackground = (...icons: IconName[]): TextHighlight => ({
  highlight_background: true,
  color: 'neutral',
  icons,
});

/** Couriers are called by number and name. */
export const writeCourierName = ({ courier_id, partial_name }: OrderCourier) => `${courier_id} ${partial_name}`;

/** Where the order is with the provider's own driver. */
export const describeOwnDelivery = (state: ExtendedProviderOrderState) => {
  const { readyForPickup, delivering } = $tk.screens.ParallelFlow.ReadyOrders;
  if (state === 'waiting_pickup') return message(readyForPickup);
  return message(state === 'picked_up' ? delivering : $tk.global.ownDelivery);
};

/** The kitchen is done with the order, or the order is lost. */
export const isOutOfKitchen = (state: ExtendedProviderOrderState) =>
  state === 'waiting_pickup' || state === 'picked_up' || isOrderFailedReason(state);
