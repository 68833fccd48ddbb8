import { useSelector } from 'react-redux';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { useIntl } from '@/foundation/translations/useIntl';

import { guardIsDineInOrder, type OrderInfo } from '@/rdx/order/types';
import { selectIsDarkKitchenMode } from '@/rdx/provider/selectors';
import { ProviderIconEmoji } from '@/screens/generic/ProviderIconEmoji';

/** On a group account, which kitchen has to cook the order; on any other, nothing. */
export const useKitchenLabel = (order: OrderInfo) => {
  const intl = useIntl();
  if (!useSelector(selectIsDarkKitchenMode)) return undefined;
  const emoji = order.provider_icon && ProviderIconEmoji[order.provider_icon];
  const name = guardIsDineInOrder(order)
    ? intl.formatMessage({ id: $tk.screens.DineIn.label })
    : getLocalisedStringValueOrEmpty(order.provider_name);
  return emoji ? `${emoji} ${name}` : name;
};
