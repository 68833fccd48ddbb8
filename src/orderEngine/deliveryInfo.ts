/*
 * Works out who takes an order away and words it twice: fully for the order card, briefly for a
 * list row. Both go through the same order of cases, where the first match wins: an assigned
 * courier, then takeaway, then a missing own delivery, and last the provider's own delivery,
 * worded by the order's state. Cash that staff must take replaces the calm look in the courier and
 * takeaway cases. The card learns of it from the flags, while the row asks the order itself.
 */
import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails, OrderCourier } from '@/api/contract/records/order';
import type { MessageId } from '@/foundation/keys/messageIds';
import {
  type ColorType,
  isOrderFailedReason,
  type OrderCourierInfo,
  type OrderDisplayText,
  type ShortDeliveryInfo,
  type TextHighlight,
} from '@/rdx/order/types';
import type { IconName } from '@/uikit/tokens/iconGlyphs';
import type { OrderFlags } from './mappingContext';
import { checkIfProviderHaveToTakeCash } from './prices';

export const message = (intlId: MessageId): OrderDisplayText => ({ intl_props: { intl_id: intlId } });

/** For texts that ask staff to do something, such as taking cash. */
export const onBackground = (...icons: IconName[]): TextHighlight => ({
  highlight_background: true,
  color: 'neutral',
  icons,
});

const formatCourierName = ({ courier_id, partial_name }: OrderCourier) => `${courier_id} ${partial_name}`;

/**
 * Only a ready and a picked-up order have their own words; any other state, a failed one included,
 * gets the general own-delivery label.
 */
const describeOwnDelivery = (state: ExtendedProviderOrderState) => {
  const { readyForPickup, delivering } = $tk.screens.ParallelFlow.ReadyOrders;
  if (state === 'waiting_pickup') return message(readyForPickup);
  return message(state === 'picked_up' ? delivering : $tk.global.ownDelivery);
};

/** True if the order is ready, picked up or failed. */
const isOutOfKitchen = (state: ExtendedProviderOrderState) =>
  state === 'waiting_pickup' || state === 'picked_up' || isOrderFailedReason(state);

/** Green if the courier is on time, red if late. */
export const getCourierETAColor = ({ courier, provider_state_for_app }: ApiOrderDetails): ColorType | undefined => {
  const seconds = courier?.estimated_time_to_provider_in_seconds;
  const state = courier?.state;
  // Zero seconds is still on time for an accepted courier: 0 gives green, while -30 fails here and
  // turns red further down.
  const isInTime = state === 'accepted' && seconds !== undefined && seconds >= 0;
  if (isInTime || state === 'arrived_to_provider' || state === 'picked_up') return 'darkGreen';
  // A courier who has arrived or picked up was answered above, so an old estimate can't turn the
  // colour red. In the states left over, zero counts as late.
  if (state && seconds !== undefined && seconds <= 0) return 'red';
  // Reached without a courier, without an estimate, or with time left in a state other than
  // 'accepted'.
  return provider_state_for_app === 'waiting_preparing_confirmation' ? 'purple' : undefined;
};

/**
 * A cash duty outranks punctuality: the estimate turns neutral, and green or red is not worked
 * out.
 */
const describeCourierOnCard = (
  order: ApiOrderDetails,
  courier: OrderCourier,
  takesCash: boolean,
): OrderCourierInfo => ({
  partial_name: { text: formatCourierName(courier), highlight: takesCash ? onBackground('cash-filled') : undefined },
  courier_state: courier.state,
  eta_highlight: takesCash ? 'neutral' : getCourierETAColor(order),
  phone_number: { text: courier.phone_number },
  courier_id: courier.courier_id,
});

const describeWithoutCourier = (order: ApiOrderDetails, flags: OrderFlags): OrderDisplayText => {
  if (flags.is_delivery_type_takeaway) {
    const calm: TextHighlight = { color: 'neutral', icons: ['pickup'] };
    const highlight = flags.does_provider_need_to_take_cash ? onBackground('pickup', 'cash-filled') : calm;
    return { ...message($tk.global.pickup), highlight };
  }
  if (!flags.is_own_delivery_enabled_for_order) return message($tk.components.OrderCard.courierNotAssigned);
  const state = order.provider_state_for_app;
  // Once the order is out of the kitchen the highlight is dropped, leaving the label plain.
  return { ...describeOwnDelivery(state), highlight: isOutOfKitchen(state) ? undefined : { color: 'neutral' } };
};

/** For the order card: who picks up the order. */
export const getDeliveryInfo = (order: ApiOrderDetails, flags: OrderFlags): OrderCourierInfo =>
  order.courier
    ? describeCourierOnCard(order, order.courier, flags.does_provider_need_to_take_cash)
    : { partial_name: describeWithoutCourier(order, flags) };

type Highlights = Pick<ShortDeliveryInfo['partial_name'], 'highlight' | 'highlight_on_focus'>;

/**
 * The same object serves both looks, so selecting the row changes nothing in this part of it.
 */
const inBoth = (highlight: TextHighlight): Highlights => ({ highlight, highlight_on_focus: highlight });

const gray: TextHighlight = { color: 'gray' };

const describeCourierInRow = (
  courier: NonNullable<ApiOrderDetails['courier']>,
  takesCash: boolean,
): ShortDeliveryInfo => ({
  partial_name: { text: formatCourierName(courier), ...inBoth(takesCash ? onBackground('cash-filled') : gray) },
  eta_highlight: takesCash ? 'neutral' : 'white',
  eta_highlight_on_focus: 'neutral',
  courier_state: courier.state,
});

const highlightTakeaway = (takesCash: boolean): Highlights =>
  takesCash
    ? inBoth(onBackground('pickup', 'cash-filled'))
    : {
        highlight: { color: 'white', icons: ['pickup'] },
        highlight_on_focus: { color: 'neutral', icons: ['pickup'] },
      };

/** For the row in the order list: who picks up the order. Its colours change while the row is selected. */
export const getShortDeliveryInfo = (order: ApiOrderDetails, isOwnDeliveryEnabled: boolean): ShortDeliveryInfo => {
  const { courier, delivery_type, provider_state_for_app: state } = order;
  const takesCash = checkIfProviderHaveToTakeCash(order);
  if (courier) return describeCourierInRow(courier, takesCash);
  if (delivery_type === 'takeaway') {
    return { partial_name: { ...message($tk.global.pickup), ...highlightTakeaway(takesCash) } };
  }
  if (!isOwnDeliveryEnabled) {
    // White only until the order is confirmed; the selected row shows gray in either case.
    const highlight: TextHighlight = state === 'waiting_confirmation' ? { color: 'white' } : gray;
    const text = message($tk.components.OrderCard.courierNotAssignedAppV2);
    return { partial_name: { ...text, highlight, highlight_on_focus: gray } };
  }
  // An empty object leaves both highlight keys out, for an order that is ready, picked up or
  // failed.
  const highlights: Highlights = isOutOfKitchen(state)
    ? {}
    : { highlight: { color: 'white' }, highlight_on_focus: { color: 'neutral' } };
  return { partial_name: { ...describeOwnDelivery(state), ...highlights } };
};
