import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useModalRef } from '@/screens/modals/useModalRef';
import { Button } from '@/uikit/Button/Button';
import { MultiProviderSetStatusModal } from './groupDialog/MultiProviderSetStatusModal';

interface Props {
  onPress?(): void;
}

/** Lets a group account change when its providers take orders. */
export const DrawerMultiProviderChangeAvailabilityButton = ({ onPress }: Props) => {
  const { analytics } = useAppServices();
  const groupDialog = useModalRef();
  const changeStatus = () => {
    onPress?.();
    groupDialog.open();
    analytics.events.activityStatusButtonTapped({ source: 'GroupAccountDrawerButton' });
  };
  return (
    <>
      <Button
        intlId={$tk.components.AvailabilityModal.changeAvailabilityStatus}
        testID={$tid.screens.Drawer.multiProviderChangeAvailabilityStatusButton}
        onPress={changeStatus}
      />
      <MultiProviderSetStatusModal modalRef={groupDialog} />
    </>
  );
};
