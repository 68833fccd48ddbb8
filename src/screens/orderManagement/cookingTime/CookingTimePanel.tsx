import { memo, useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { GenericError } from '@/screens/generic/GenericError';
import { useModalRef } from '@/screens/modals/useModalRef';
import { Text } from '@/uikit/Text/Text';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { CookingTimeActions } from './CookingTimeActions';
import { CookingTimeClose } from './CookingTimeClose';
import { CookingTimeGrid } from './CookingTimeGrid';
import { DiscouragedCookingTimeModal } from './DiscouragedCookingTimeModal';
import { OtherCookingTimesButton } from './OtherCookingTimesButton';
import { useCookingTime } from './useCookingTime';

export interface CookingTimePanelProps {
  /** Full order id. */
  orderId: string;
  /** Slides the panel out of view; in landscape only. */
  slideRight?(): void;
  /** In portrait only: in landscape the order card offers help. */
  openHelpScreen?(): void;
  totalPreparationTimeInSeconds?: number;
  recommendedCookingDurations?: readonly number[];
  discouragedCookingDurations?: readonly number[];
}

const ids = $tid.components.OrderCard.DelayDrawer;
const texts = $tk.screens.DelayOrder;
const NONE: readonly number[] = [];

/** Leads back to the order: the panel slides away, or its screen closes. */
const useClose = (orderId: string, slideRight?: () => void) => {
  const dispatch = useDispatch();
  return useCallback(() => {
    slideRight?.();
    dispatch(openOrderScreen('OrderManagementOrderDetails', { orderId }));
  }, [dispatch, orderId, slideRight]);
};

/** Lets staff accept an order with a cooking time of their choice. */
export const CookingTimePanel = memo(function CookingTimePanel(props: CookingTimePanelProps) {
  const { orderId, slideRight, openHelpScreen, totalPreparationTimeInSeconds: suggestedDuration } = props;
  const { recommendedCookingDurations: recommended = NONE, discouragedCookingDurations: discouraged = NONE } = props;
  const [chosen, choose] = useCookingTime({ orderId, durations: recommended, suggestedDuration });
  const close = useClose(orderId, slideRight);
  const otherTimes = useModalRef();
  return (
    <View style={styles.panel} testID={ids.view}>
      <CookingTimeClose onPress={close} />
      {recommended.length > 0 ? (
        <>
          <Text type="BodyLAccent" style={styles.title} intlId={texts.delayPanelTitleV2} testID={ids.title} />
          <Text
            type="BodySRegular"
            style={styles.info}
            intlId={texts.delayPanelInfoMessageV2}
            testID={ids.extraMessage}
          />
          <ScrollView style={styles.times} contentContainerStyle={styles.timesContent}>
            <CookingTimeGrid durations={recommended} chosen={chosen} onChoose={choose} testID={ids.EtaList.view}>
              {discouraged.length > 0 && <OtherCookingTimesButton handlePress={otherTimes.open} />}
            </CookingTimeGrid>
          </ScrollView>
        </>
      ) : (
        <CenteringContainer>
          <GenericError intlIdTitle={$tk.errors.DelayOrder.fetching} color={StaticDarkColors.content.dangerPrimary} />
        </CenteringContainer>
      )}
      <CookingTimeActions orderId={orderId} chosen={chosen} openHelpScreen={openHelpScreen} />
      <DiscouragedCookingTimeModal
        modalRef={otherTimes}
        orderId={orderId}
        discouragedCookingDurations={discouraged}
        closePanel={close}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', padding: 24, backgroundColor: StaticDarkColors.layer.floor1 },
  title: { textAlign: 'center', marginBottom: 12, color: StaticDarkColors.content.primary },
  info: { textAlign: 'center', marginBottom: 20, color: StaticDarkColors.content.secondary },
  times: { flex: 1, width: 328 },
  // Leaves room for the ring around the focus.
  timesContent: { paddingHorizontal: 8, paddingVertical: 4 },
});
