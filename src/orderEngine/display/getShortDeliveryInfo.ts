/*
 * Describes for a list row who takes the order away, with one look for the plain row and one for
 * the selected row. The first case that fits wins: courier, takeaway, no own delivery, then own
 * delivery by state. Only a courier adds a state and time colours; the other cases return a
 * `partial_name` alone.
 */
import type { ApiOrderDetails } from '@/api/contract/records/order';
import type { ShortDeliveryInfo, TextHighlight } from '@/rdx/order/types';
import { checkIfProviderHaveToTakeCash } from '../cashPayments';
import { describeOwnDelivery, isOutOfKitchen, message, onBackground, writeCourierName } from './texts';

type Highlights = Pick<ShortDeliveryInfo['partial_name'], 'highlight' | 'highlight_on_focus'>;

/**
 * For looks that must not change on selection; both keys share one object.
 */
const inBoth = (highlight: TextHighlight): Highlights => ({ highlight, highlight_on_focus: highlight });

const gray: TextHighlight = { color: 'gray' };

const describeCourier = (courier: NonNullable<ApiOrderDetails['courier']>, takesCash: boolean): ShortDeliveryInfo => ({
  partial_name: { text: writeCourierName(courier), ...inBoth(takesCash ? onBackground('cash-filled') : gray) },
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

/** The order row's word on who takes the order away; it looks different while the row is selected. */
export const getShortDeliveryInfo = (order: ApiOrderDetails, isOwnDeliveryEnabled: boolean): ShortDeliveryInfo => {
  const { courier, delivery_type, provider_state_for_app: state } = order;
  // Asked of the order itself, because only the own-delivery setting is passed in, not the flags.
  const takesCash = checkIfProviderHaveToTakeCash(order);
  if (courier) return describeCourier(courier, takesCash);
  if (delivery_type === 'takeaway') {
    return { partial_name: { ...message($tk.global.pickup), ...highlightTakeaway(takesCash) } };
  }
  if (!isOwnDeliveryEnabled) {
    // White while the order waits for confirmation, gray afterwards; selecting the row makes it
    // gray either way.
    const highlight: TextHighlight = state === 'waiting_confirmation' ? { color: 'white' } : gray;
    const text = message($tk.components.OrderCard.courierNotAssignedAppV2);
    return { partial_name: { ...text, highlight, highlight_on_focus: gray } };
  }
  // Ready, picked-up and failed orders get neither key, so the text carries no colour of its own.
  const highlights: Highlights = isOutOfKitchen(state)
    ? {}
    : { highlight: { color: 'white' }, highlight_on_focus: { color: 'neutral' } };
  return { partial_name: { ...describeOwnDelivery(state), ...highlights } };
};
