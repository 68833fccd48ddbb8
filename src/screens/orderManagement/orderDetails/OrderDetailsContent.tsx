import { StyleSheet, View } from 'react-native';
import { useIsAppContentOrientationLandscape } from '@/rdx/orientation/slice';
import { COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';
import { NoOrder } from '../emptyStates/NoOrder';
import { OrderCard, type OrderCardProps } from '../orderCard/OrderCard';
import { OrderCookingTimeFeedbackOverlay } from '../orderCard/OrderCookingTimeFeedbackOverlay';
import { useDueFeedback } from './useDueFeedback';

const ids = $tid.components.OrderCard.EmptyOrdersView;

interface Props extends Omit<OrderCardProps, 'order'> {
  order?: OrderCardProps['order'];
  onFeedbackConfirm(): void;
}

/** The order, unless staff must first read how late or early it was ready. */
export const OrderDetailsContent = ({ order, onFeedbackConfirm, ...cardProps }: Props) => {
  const feedback = useDueFeedback(order?.full_order_id);
  const isLandscape = useIsAppContentOrientationLandscape();

  if (order && !feedback) return <OrderCard order={order} {...cardProps} />;
  return (
    <View style={[styles.notice, isLandscape && styles.besideCookingTimes]}>
      {order && feedback ? (
        <OrderCookingTimeFeedbackOverlay order={order} {...feedback} onConfirm={onFeedbackConfirm} />
      ) : (
        <NoOrder intlId={$tk.screens.OrderManagement.notSelectedMessage} testID={ids.view} textTestID={ids.text} />
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  notice: { flex: 1 },
  // The card lays out the cooking times at its right, out of view. All else leaves their place free.
  besideCookingTimes: { marginRight: COOKING_TIME_PANEL_WIDTH },
});
