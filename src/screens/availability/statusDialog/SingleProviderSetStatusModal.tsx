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
  /** The account's first one when left out. */
  providerId?: number;
  /** The list of a group account, which opens again after this dialog. */
  parentModal?: CommonModalOrientationAwareProps['prevModal'];
  onSetStatus?(): void;
}

const ids = $tid.components.AvailabilityStatus;

/** "Online" alone needs a confirmation here; until it does, the button keeps its place unseen. */
const useConfirmButton = (flow: StatusFlow, providerId: number | undefined) => {
  const presentStatus = useSelectorWithArgs(selectProviderAvailabilityStateByProviderId, providerId);
  const isChanging = useSelectorWithArgs(selectIsProviderAvailabilityInTransitionByProviderId, providerId);
  const isWanted = flow.status === 'active' && presentStatus !== 'active';
  const disabled = !isWanted || isChanging;
  return {
    type: 'Primary',
    intlId: $tk.global.actions.confirm,
    testID: disabled ? getDisabledTestID(ids.dialog.changeStatus) : ids.dialog.changeStatus,
    disabled,
    'aria-hidden': !isWanted,
    style: !isWanted && styles.unseen,
    onPress: () => flow.chooseDuration(null),
  } as const;
};

/** Where staff change whether a provider takes orders. */
export const SingleProviderSetStatusModal = ({ modalRef, parentModal, onSetStatus, ...props }: Props) => {
  const firstProviderId = useSelector(selectFirstProviderId);
  const providerId = props.providerId ?? firstProviderId;
  const provider = useSelectorWithArgs(selectProviderInfoByProviderId, providerId);
  const presentStatus = useSelectorWithArgs(selectProviderAvailabilityStateByProviderId, providerId);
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
          selectedProviderStatus={flow.status ?? presentStatus}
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

const styles = StyleSheet.create({ incident: { marginVertical: 16 }, unseen: { opacity: 0 } });
