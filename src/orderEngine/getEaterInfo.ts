/*
 * Builds the client part of an order card from the platform's record, with the address depending
 * on a flag that the caller worked out beforehand.
 */
import type { ApiOrderDetails, OwnDeliveryInfo } from '@/api/contract/records/order';
import type { OrderClientInfo } from '@/rdx/order/types';
import type { OrderFlags } from './OrderInfoMapping';

/**
 * The second address line gets another name; the rest is carried over as it is.
 */
const getAddress = ({ delivery_address_second_line, ...info }: OwnDeliveryInfo): OrderClientInfo['address'] => ({
  ...info,
  address2: delivery_address_second_line,
});

/**
 * An empty text counts as missing, just like undefined.
 */
const optionalText = (text: string | undefined) => (text ? { text } : undefined);

/** The client as the order card shows them; the address only to those who deliver the order themselves. */
export const getEaterInfo = (
  { eater, eater_address_details }: ApiOrderDetails,
  { is_own_delivery_enabled_for_order }: OrderFlags,
): OrderClientInfo => ({
  address:
    is_own_delivery_enabled_for_order && eater.own_delivery_info ? getAddress(eater.own_delivery_info) : undefined,
  partial_name: { text: eater.partial_name },
  phone_number: { text: eater.phone_number },
  vat_code: optionalText(eater.vat_code),
  postal_code: optionalText(eater_address_details.postal_code),
});
