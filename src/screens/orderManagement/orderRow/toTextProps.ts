import type { OrderDisplayText } from '@/rdx/order/types';

/** Maps a text of an order to the props of the UI kit's `Text`. */
export const toTextProps = ({ text, intl_props }: OrderDisplayText) => ({
  intlId: intl_props?.intl_id,
  intlValues: intl_props?.intl_values,
  children: text,
});
