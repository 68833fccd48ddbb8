import { type RouteProp, useRoute } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { getLocalisedStringValueOrEmpty } from '@/foundation/texts/localisedString';
import { selectIsDarkKitchenMode, selectProviderInfoByProviderId } from '@/rdx/provider/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { Text } from '@/uikit/Text/Text';
import type { OrderHistoryParamList } from './OrderHistoryParamList';

/** On group accounts, the name of the kitchen instead of the screen's title. */
export const HistoryTitle = () => {
  const { providerId } = useRoute<RouteProp<OrderHistoryParamList, 'OrderHistoryOrderList'>>().params;
  const isGroupAccount = useSelector(selectIsDarkKitchenMode);
  const provider = useSelectorWithArgs(selectProviderInfoByProviderId, providerId);
  return (
    <Text
      type="BodyLAccent"
      ellipsizeMode="tail"
      intlId={isGroupAccount ? undefined : $tk.screens.OrderHistory.title}
      testID={$tid.navigation.landscapeOrderHistory.title}
    >
      {getLocalisedStringValueOrEmpty(provider?.provider_name)}
    </Text>
  );
};
