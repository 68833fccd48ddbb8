import { useSelector } from 'react-redux';
import { selectFirstProviderId } from '@/rdx/provider/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useModalRef } from '@/screens/modals/useModalRef';
import { AvailabilityStatusIndicator } from '../indicator/AvailabilityStatusIndicator';
import { SingleProviderSetStatusModal } from '../statusDialog/SingleProviderSetStatusModal';

const ids = $tid.components.AvailabilityStatus;

/** The provider's status in the header, and the way to change it. */
export const SingleProviderStatusBar = () => {
  const { analytics } = useAppServices();
  const statusDialog = useModalRef();
  const providerId = useSelector(selectFirstProviderId);
  const changeStatus = () => {
    statusDialog.open();
    analytics.events.activityStatusButtonTapped({ source: 'SingleProviderStatusBarButton', providerId });
  };
  return (
    <>
      <AvailabilityStatusIndicator
        providerId={providerId}
        darkMode
        onPress={changeStatus}
        testId={ids.view}
        labelTestId={ids.text}
      />
      <SingleProviderSetStatusModal modalRef={statusDialog} />
    </>
  );
};
