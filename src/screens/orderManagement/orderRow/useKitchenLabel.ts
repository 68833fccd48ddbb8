import { useSelector } from 'react-redux';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { useIntl } from '@/foundation/translations/useIntl';

import { guardIsDineInOrder, type OrderInfo } from '@/rdx/order/types';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { ProviderIconEmoji } from '@/screens/generic/ProviderIconEmoji';

/** On group accounts, the kitchen that has to cook the order; otherwise undefined. */
export const useKitchenLabel = (order: OrderInfo) => {
  const intl = useIntl();
  if (!useSelector(selectIsDarkKitchenMode)) return undefined;
  const emoji = order.provider_icon && ProviderIconEmoji[order.provider_icon];
  const name = guardIsDineInOrder(order)
    ? intl.formatMessage({ id: $tk.screens.DineIn.label })
    : getLocalisedStringValueOrEmpty(order.provider_name);
  return emoji ? `${emoji} ${name}` : name;
};
