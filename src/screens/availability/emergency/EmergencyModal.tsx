import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';
import { Circle, Path, Svg } from '@/platform/drawing';
import { haltProviderOperationsAsyncAction } from '@/rdx/provider/actions';
import {
  selectIsHaltProviderOperationsFinished,
  selectIsHaltProviderOperationsInProgress,
} from '@/rdx/provider/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import { CommonModalType } from '@/screens/modals/CommonModalType';
import { Text } from '@/uikit/Text/Text';

const RED = '#EB4755';
const PALE_RED = '#FBE3E5';
const WHITE = '#FFFFFF';

/** A stop sign. */
const EmergencyIllustration = () => (
  <Svg viewBox="0 0 200 148" width={200} height={148} fill="none" strokeLinecap="round" strokeLinejoin="round">
    <Circle cx={100} cy={74} r={70} fill={PALE_RED} />
    <Path d="M80 26h40l28 28v40l-28 28H80L52 94V54z" fill={RED} />
    <Path d="M83 34h34l23 23v34l-23 23H83L60 91V57z" stroke={WHITE} strokeWidth={3} />
    <Path d="M100 54v24" stroke={WHITE} strokeWidth={9} />
    <Circle cx={100} cy={94} r={5} fill={WHITE} />
  </Svg>
);

interface Props {
  isVisible: boolean;
  providerId: number;
  onClose(): void;
}

const texts = $tk.components.EmergencyModal;
const ids = $tid.components.EmergencyModal;

/** Asks for confirmation before a provider's open orders are all cancelled and it goes offline. */
export const EmergencyModal = ({ isVisible, providerId, onClose }: Props) => {
  const dispatch = useDispatch();
  const { analytics } = useAppServices();
  const isInProgress = useSelector(selectIsHaltProviderOperationsInProgress);
  const isFinished = useSelector(selectIsHaltProviderOperationsFinished);
  const haltedProviderId = useRef<number>(undefined);

  // The store has one halt state for all providers, so the end of another provider's halt must be ignored.
  useEffect(() => {
    if (!isFinished || haltedProviderId.current !== providerId) return;
    haltedProviderId.current = undefined;
    onClose();
  }, [isFinished, providerId, onClose]);

  // If the dialog is closed before the halt ends, that end must not close it when it is open again.
  useEffect(() => {
    if (!isVisible) haltedProviderId.current = undefined;
  }, [isVisible]);

  const halt = () => {
    haltedProviderId.current = providerId;
    dispatch(haltProviderOperationsAsyncAction.request({ provider_id: providerId }));
    analytics.events.haltOperationsApplied({ providerId, source: 'EmergencyModal' });
  };
  return (
    <CommonModalOrientationAware
      isVisible={isVisible}
      modalType={CommonModalType.Dialog}
      width={300}
      hideClose
      testID={ids.modal}
      primaryButtonProps={{
        intlId: $tk.global.actions.confirm,
        testID: ids.okBtn,
        disabled: isInProgress,
        isIrreversible: true,
        onPress: halt,
      }}
      secondaryButtonProps={{ intlId: $tk.global.actions.cancel, testID: ids.cancelBtn, onPress: onClose }}
    >
      <View style={styles.content}>
        <EmergencyIllustration />
        <Text type="HeadingXS" intlId={texts.title} testID={ids.title} style={styles.title} />
        <Text type="BodyMRegular" intlId={texts.description} testID={ids.description} style={styles.description} />
      </View>
    </CommonModalOrientationAware>
  );
};

const styles = StyleSheet.create({
  content: { alignItems: 'center' },
  title: { marginTop: 24, textAlign: 'center' },
  description: { marginTop: 8, textAlign: 'center' },
});
