import type { OrderDisplayText } from '@/rdx/order/types';

/** A text of an order, as the kit's text takes it. */
export const toTextProps = ({ text, intl_props }: OrderDisplayText) => ({
  intlId: intl_props?.intl_id,
  intlValues: intl_props?.intl_values,
  children: text,
});
