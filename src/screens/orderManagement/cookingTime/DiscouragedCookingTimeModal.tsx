/*
 * Shows a warning dialog with a grid of discouraged cooking times and accepts the order with the
 * one that staff tap. The grid reports a tap to useCookingTime, which holds the choice and hands
 * it back to the grid for display. The confirm button passes that choice to
 * useAcceptWithCookingTime, then closes the dialog and the panel behind it. The cancel button
 * closes the dialog alone, so the panel stays open.
 */
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from '@/platform/drawing';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import type { ModalRef } from '@/screens/modals/useModalRef';
import type { ButtonProps } from '@/uikit/Button/ButtonProps';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import { CookingTimeGrid } from './CookingTimeGrid';
import { useAcceptWithCookingTime, useCookingTime } from './useCookingTime';

/**
 * Two octagons in one path: the outer spans 4 to 84, the inner 12 to 76, which leaves a band 8
 * wide along the straight sides. The small m after the first z is relative to the start of the
 * outer octagon, so 27.4,4 plus 3.3,8 puts the inner one at 30.7,12.
 */
const RING =
  'M27.4 4h33.2L84 27.4v33.2L60.6 84H27.4L4 60.6V27.4zm3.3 8L12 30.7v26.6L30.7 76h26.6L76 57.3V30.7L57.3 12z';
const BAR = 'M40 28a4 4 0 0 1 8 0v20a4 4 0 0 1-8 0z';
const DOT = 'M39 61a5 5 0 1 0 10 0a5 5 0 1 0-10 0z';

/** An octagonal warning sign. */
const LateOrderWarningIllustration = () => (
  <Svg width={88} height={88} viewBox="0 0 88 88" fill="none">
    <Path d={RING + BAR + DOT} fill="#F58300" fillRule="evenodd" />
  </Svg>
);

interface Props {
  /** Opens and closes the dialog. */
  modalRef: ModalRef;
  /** Full order id. */
  orderId: string;
  /** Seconds. */
  discouragedCookingDurations: readonly number[];
  /** Called once the order is being accepted. */
  closePanel(): void;
}

const ids = $tid.components.OrderCard.DelayDrawer.DiscouragedCookingTimeModal;
const texts = $tk.screens.DelayOrder.unrecommendedCookingDurationDialog;
const buttonLook: ButtonProps = { fontType: 'BodyMAccent', contentStyle: { paddingVertical: 12 } };
const timeLook = { backgroundColor: Colors.bg.neutralSecondary, marginRight: 9, marginBottom: 16 };

/** Warns of the cooking times that make an order late, and lets staff accept it with one of them. */
export const DiscouragedCookingTimeModal = (props: Props) => {
  const { modalRef, orderId, discouragedCookingDurations: durations, closePanel } = props;
  // No suggestion is passed, so nothing is preselected: chosen stays undefined until staff tap a
  // time.
  const [chosen, choose] = useCookingTime({ orderId, durations });
  const { isInPendingState, accept } = useAcceptWithCookingTime(orderId);
  const confirm = () => {
    // The confirm button is disabled for a pending command but not for a missing choice, so a
    // press without a choice ends here and leaves the dialog open.
    if (chosen === undefined) return;
    // The command goes out first, and neither closing step waits for its result.
    accept(chosen);
    modalRef.close();
    closePanel();
  };
  return (
    <CommonModalOrientationAware
      ref={modalRef.ref}
      modalType={CommonModalType.Dialog}
      width={300}
      hideClose
      testID={ids.modal}
      primaryButtonProps={{
        ...buttonLook,
        type: 'Primary',
        isIrreversible: true,
        disabled: isInPendingState,
        intlId: texts.confirmButtonV2,
        onPress: confirm,
        testID: ids.confirm,
      }}
      secondaryButtonProps={{
        ...buttonLook,
        type: 'Ghost',
        intlId: texts.cancelButtonV2,
        onPress: modalRef.close,
        testID: ids.cancel,
      }}
    >
      <View style={styles.content}>
        <LateOrderWarningIllustration />
        <Text type="BodyLAccent" style={styles.title} intlId={texts.titleV2} testID={ids.title} />
        <Text type="BodyMRegular" style={styles.text} intlId={texts.messageV2} testID={ids.message} />
        <View style={styles.times}>
          <CookingTimeGrid durations={durations} chosen={chosen} onChoose={choose} look={timeLook} testID={ids.list} />
        </View>
      </View>
    </CommonModalOrientationAware>
  );
};

/**
 * Shared by the title, which adds its own font size, and the message. The const assertion keeps
 * 'center' a literal type, which the style types require.
 */
const text = { marginTop: 24, textAlign: 'center', color: Colors.content.primary } as const;

const styles = StyleSheet.create({
  content: { alignItems: 'center' },
  title: { ...text, fontSize: 20 },
  text,
  times: { width: 252, marginTop: 8, paddingTop: 24 },
});
