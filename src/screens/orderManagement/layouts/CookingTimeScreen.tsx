import type { RouteProp } from '@react-navigation/native';
import { FocusAwareStatusBar } from '@/screens/generic/FocusAwareStatusBar';
import { CookingTimePanel } from '../cookingTime/CookingTimePanel';
import { useHelp } from '../orderDetails/useHelp';
import type { OrderManagementParamList } from './OrderManagementParamList';
import { useHasOrder } from './useHasOrder';

interface Props {
  route: RouteProp<OrderManagementParamList, 'OrderManagementOrderDelay'>;
}

/** The cooking times of one order as a screen of their own. */
export const CookingTimeScreen = ({ route }: Props) => {
  const { orderId, totalPreparationTimeInSeconds, recommendedCookingDurations, discouragedCookingDurations } =
    route.params ?? {};
  const { open } = useHelp(orderId);
  const hasOrder = useHasOrder(orderId);
  if (!orderId || !hasOrder) return null;
  return (
    <>
      <FocusAwareStatusBar barStyle="light-content" />
      <CookingTimePanel
        orderId={orderId}
        openHelpScreen={open}
        totalPreparationTimeInSeconds={totalPreparationTimeInSeconds}
        recommendedCookingDurations={recommendedCookingDurations}
        discouragedCookingDurations={discouragedCookingDurations}
      />
    </>
  );
};
