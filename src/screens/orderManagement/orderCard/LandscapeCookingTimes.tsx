import { StyleSheet } from 'react-native';
import { FocusArea } from '@/platform/focusArea';
import { selectTotalPreparationDurationSeconds } from '@/rdx/order/selectors';
import { COOKING_TIME_PANEL_WIDTH } from '@/screens/generic/orderScreenLayout';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CookingTimePanel } from '../cookingTime/CookingTimePanel';
import type { OrderCardProps } from './OrderCard';

type Props = Pick<OrderCardProps, 'order' | 'isDelayPanelOpened' | 'slideRight'>;

const NONE: readonly number[] = [];

/** The cooking times wait at the right of the card, out of view until the screen slides. */
export const LandscapeCookingTimes = ({ order, isDelayPanelOpened, slideRight }: Props) => {
  const total = useSelectorWithArgs(selectTotalPreparationDurationSeconds, order.full_order_id);
  const payload = order.commands.find(({ type }) => type === 'OPEN_DELAY')?.payload;
  return (
    <FocusArea isOpen={isDelayPanelOpened} takesFocus onCancel={slideRight} style={styles.panel}>
      {payload && (
        <CookingTimePanel
          orderId={order.full_order_id}
          slideRight={slideRight}
          totalPreparationTimeInSeconds={total}
          recommendedCookingDurations={payload.recommended_cooking_durations ?? NONE}
          discouragedCookingDurations={payload.discouraged_cooking_durations ?? NONE}
        />
      )}
    </FocusArea>
  );
};

const styles = StyleSheet.create({ panel: { width: COOKING_TIME_PANEL_WIDTH } });
