import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { selectIncidentStatusDialogContent } from '@/rdx/platformStatus/slice';
import {
  selectFirstProviderId,
  selectIsProviderAvailabilityInTransitionByProviderId,
  selectProviderAvailabilityStateByProviderId,
  selectProviderInfoByProviderId,
} from '@/rdx/provider/selectors';
import { getProviderNameWithIconPrefix } from '@/screens/generic/getProviderNameWithIconPrefix';
import { getDisabledTestID } from '@/screens/generic/testIds';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CommonModalOrientationAware } from '@/screens/modals/CommonModalOrientationAware';
import type { CommonModalOrientationAwareProps } from '@/screens/modals/ModalProps';
import type { ModalRef } from '@/screens/modals/useModalRef';
import { InfoBox } from '@/uikit/InfoBox/InfoBox';
import { EmergencyModal } from '../emergency/EmergencyModal';
import { useIncidentText } from '../useIncidentText';
import { BusyModeLink } from './BusyModeIntroductionModal';
import { FollowUpDialog } from './FollowUpDialog';
import { ProviderStatusList } from './ProviderStatusList';
import { type StatusFlow, useStatusFlow } from './useStatusFlow';

interface Props {
  modalRef: ModalRef;
  /** Defaults to the account's first provider. */
  providerId?: number;
  /** The list of a group account, which opens again after this dialog. */
  parentModal?: CommonModalOrientationAwareProps['prevModal'];
  onSetStatus?(): void;
}

const ids = $tid.components.AvailabilityStatus;

/**
 * Only "Online" is confirmed in this dialog. For any other status the button is invisible, but still takes up space. While an
 * earlier change is pending, it is disabled, because that change may end the current status.
 */
const useConfirmButton = (flow: StatusFlow, providerId: number | undefined) => {
  const currentStatus = useSelectorWithArgs(selectProviderAvailabilityStateByProviderId, providerId);
  const isChanging = useSelectorWithArgs(selectIsProviderAvailabilityInTransitionByProviderId, providerId);
  const isNeeded = flow.status === 'active' && (currentStatus !== 'active' || isChanging);
  const disabled = !isNeeded || isChanging;
  return {
    type: 'Primary',
    intlId: $tk.global.actions.confirm,
    testID: disabled ? getDisabledTestID(ids.dialog.changeStatus) : ids.dialog.changeStatus,
    disabled,
    'aria-hidden': !isNeeded,
    style: !isNeeded && styles.invisible,
    onPress: () => flow.chooseDuration(null),
  } as const;
};

/** Lets staff change whether a provider takes orders. */
export const SingleProviderSetStatusModal = ({ modalRef, parentModal, onSetStatus, ...props }: Props) => {
  const firstProviderId = useSelector(selectFirstProviderId);
  const providerId = props.providerId ?? firstProviderId;
  const provider = useSelectorWithArgs(selectProviderInfoByProviderId, providerId);
  const currentStatus = useSelectorWithArgs(selectProviderAvailabilityStateByProviderId, providerId);
  const incidentText = useIncidentText(selectIncidentStatusDialogContent);
  const flow = useStatusFlow(providerId, () => {
    parentModal?.open();
    onSetStatus?.();
  });
  return (
    <>
      <CommonModalOrientationAware
        ref={modalRef.ref}
        isVisible={flow.dialog === 'status'}
        onOpen={() => flow.show('status')}
        onClose={flow.close}
        prevModal={parentModal}
        {...(parentModal
          ? { title: getProviderNameWithIconPrefix(provider) }
          : { titleIntlId: $tk.components.providerStatusBar.setStatus })}
        primaryButtonProps={useConfirmButton(flow, providerId)}
        testID={ids.statusModal}
      >
        {incidentText && <InfoBox type="main" iconName="alert-filled" message={incidentText} style={styles.incident} />}
        {!parentModal && <BusyModeLink onPress={flow.explainBusyMode} />}
        <ProviderStatusList
          selectedProviderStatus={flow.status ?? currentStatus}
          onProviderStatusChange={flow.chooseStatus}
        />
      </CommonModalOrientationAware>
      <FollowUpDialog flow={flow} providerId={providerId} />
      {providerId !== undefined && (
        <EmergencyModal isVisible={flow.dialog === 'emergency'} providerId={providerId} onClose={flow.close} />
      )}
    </>
  );
};

const styles = StyleSheet.create({ incident: { marginVertical: 16 }, invisible: { opacity: 0 } });
