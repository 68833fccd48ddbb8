/*
 * Lets staff pick a cooking time and accept the order with it. The suggested duration and the
 * recommended list go into a hook that yields the current choice; the grid displays and changes
 * that choice, and the buttons below send it. Discouraged times take a separate path: a plus
 * button at the end of the grid opens a modal, which gets the order id, its own durations and the
 * function that closes the panel. Without recommended times an error replaces the grid, while
 * closing and help still work.
 */
import { memo, useCallback } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { touchables } from '@/platform/touchables';
import { openOrderScreen } from '@/rdx/navigation/slice';
import { CenteringContainer } from '@/screens/generic/CenteringContainer';
import { GenericError } from '@/screens/generic/GenericError';
import { getExtendedTestID } from '@/screens/generic/testIds';
import { useModalRef } from '@/screens/modals/useModalRef';
import { CommandButton } from '@/screens/orderManagement/orderCard/footer/CommandButton';
import { PanelCloseButton } from '@/screens/orderManagement/PanelCloseButton';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { StaticDarkColors } from '@/uikit/tokens/StaticDarkColors';
import { useIntlMessage } from '@/uikit/useIntlMessage';
import { CookingTimeGrid, roundButton } from './CookingTimeGrid';
import { DiscouragedCookingTimeModal } from './DiscouragedCookingTimeModal';
import { useAcceptWithCookingTime, useCookingTime } from './useCookingTime';

const ids = $tid.components.OrderCard.DelayDrawer;

/**
 * Takes its shared props from the panel, so the types of the two cannot drift apart.
 */
interface ActionsProps extends Pick<Props, 'orderId' | 'openHelpScreen'> {
  /** Seconds. */
  chosen?: number;
}

/** The buttons below the cooking times. */
const Actions = ({ orderId, chosen, openHelpScreen }: ActionsProps) => {
  // Accepting does not close the panel from here. While the command is pending the accept button
  // shows it.
  const { isInPendingState, accept } = useAcceptWithCookingTime(orderId);
  // Compares with undefined, so a choice of 0 seconds would still count. With no choice there is
  // no accept button at all, rather than a disabled one.
  return (
    <View style={styles.actions}>
      {chosen !== undefined && (
        <CommandButton
          isIrreversible
          isInPendingState={isInPendingState}
          intlId={$tk.global.actions.acceptOrder}
          onPress={() => accept(chosen)}
          style={styles.onDark}
          testID={ids.acceptBtn}
        />
      )}
      {openHelpScreen && (
        <touchables.dimming role="button" onPress={openHelpScreen} style={styles.help} testID={ids.helpBtn}>
          <Text type="BodyLAccent" color={StaticDarkColors.content.actionPrimary} intlId={$tk.global.actions.getHelp} />
        </touchables.dimming>
      )}
    </View>
  );
};

/** Opens the cooking times that the platform advises against. */
const OtherTimes = ({ onPress }: { onPress(): void }) => (
  <touchables.dimming
    role="button"
    aria-label={useIntlMessage($tk.global.actions.other)}
    onPress={onPress}
    style={[roundButton, styles.otherTimes]}
    testID={getExtendedTestID(ids.EtaList.etaBtn, 'extra')}
  >
    <Icon name="plus" size={24} color={StaticDarkColors.content.primary} />
  </touchables.dimming>
);

interface Props {
  /** Full order id. */
  orderId: string;
  /** Slides the panel out of view; in landscape only. */
  slideRight?(): void;
  /** In portrait only: in landscape the order card offers help. */
  openHelpScreen?(): void;
  /**
   * A suggestion in seconds, which need not be in the recommended list: 850 with 600, 900 and 1200
   * on offer starts the choice at 900.
   */
  totalPreparationTimeInSeconds?: number;
  /**
   * In seconds. A fetch may bring a new array with the same values, and memo then renders the
   * panel again, so nothing here may treat a new array as a new order.
   */
  recommendedCookingDurations?: readonly number[];
  /**
   * In seconds. When it is empty or left out, the plus button is not shown.
   */
  discouragedCookingDurations?: readonly number[];
}

const texts = $tk.screens.DelayOrder;
/**
 * One shared array for both lists when they are missing. A literal [] as the default would be a
 * new reference on each render and look like a change to code that compares by reference.
 */
const NONE: readonly number[] = [];

/** Returns to the order: the panel slides out, or its screen closes. */
const useClose = (orderId: string, slideRight?: () => void) => {
  const dispatch = useDispatch();
  // The panel slides out only where the caller passed slideRight, but the navigation to the order
  // is dispatched in both orientations. The close button and the modal share this function, so
  // both leave the panel in the same way.
  return useCallback(() => {
    slideRight?.();
    dispatch(openOrderScreen('OrderManagementOrderDetails', { orderId }));
  }, [dispatch, orderId, slideRight]);
};

/** Lets staff accept an order with a cooking time of their choice. */
export const CookingTimePanel = memo(function CookingTimePanel(props: Props) {
  const { orderId, slideRight, openHelpScreen, totalPreparationTimeInSeconds: suggestedDuration } = props;
  const { recommendedCookingDurations: recommended = NONE, discouragedCookingDurations: discouraged = NONE } = props;
  // A time that staff tapped outlasts later suggestions: after a tap on 1200, a fetch that
  // suggests 600 still leaves 1200 to be sent. With an empty list and no earlier choice, chosen is
  // undefined.
  const [chosen, choose] = useCookingTime({ orderId, durations: recommended, suggestedDuration });
  const close = useClose(orderId, slideRight);
  // The plus button opens the modal through this handle, so the panel needs no state of its own
  // for it.
  const otherTimes = useModalRef();
  // The modal sits outside the check for recommended times, so a fetch that empties that list does
  // not unmount it while it is open. The plus button is inside the check, so it goes away together
  // with the grid.
  return (
    <View style={styles.panel} testID={ids.view}>
      <PanelCloseButton
        size={44}
        iconSize={27}
        color={StaticDarkColors.content.primary}
        backgroundColor={StaticDarkColors.bg.neutralSecondary}
        onPress={close}
        style={styles.close}
        testID={ids.closeBtn}
      />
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
              {discouraged.length > 0 && <OtherTimes onPress={otherTimes.open} />}
            </CookingTimeGrid>
          </ScrollView>
        </>
      ) : (
        <CenteringContainer>
          <GenericError intlIdTitle={$tk.errors.DelayOrder.fetching} color={StaticDarkColors.content.dangerPrimary} />
        </CenteringContainer>
      )}
      <Actions orderId={orderId} chosen={chosen} openHelpScreen={openHelpScreen} />
      <DiscouragedCookingTimeModal
        modalRef={otherTimes}
        orderId={orderId}
        discouragedCookingDurations={discouraged}
        closePanel={close}
      />
    </View>
  );
});

/**
 * The width of 328 is the left padding of 8 plus the grid's four columns of 56 + 24 = 80. The grid
 * runs 8 past the padded area, but that is only part of the empty margin after the fourth button.
 * The plus button has the same size and margins, so with three recommended times it fills the
 * fourth place of the first row. A change to roundButton needs a matching change here.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', padding: 24, backgroundColor: StaticDarkColors.layer.floor1 },
  title: { textAlign: 'center', marginBottom: 12, color: StaticDarkColors.content.primary },
  info: { textAlign: 'center', marginBottom: 20, color: StaticDarkColors.content.secondary },
  times: { flex: 1, width: 328 },
  // Leaves room for the focus ring.
  timesContent: { paddingHorizontal: 8, paddingVertical: 4 },
  close: { alignSelf: 'flex-end', marginBottom: 24 },
  otherTimes: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: Colors.static.content.tertiaryLight,
  },
  onDark: { backgroundColor: Colors.transparent },
  actions: { alignSelf: 'stretch', marginTop: 16 },
  help: { alignItems: 'center', borderRadius: 100, paddingVertical: 15, marginVertical: 8 },
});
