import { AirAlertModal } from '@/screens/alerts/AirAlertModal';
import { AppPermissionsModal } from '@/screens/alerts/AppPermissionsModal';
import { IncidentOngoingModal, IncidentRecoveryModal } from '@/screens/alerts/IncidentDialogs';
import { OrderAlertModal } from '@/screens/alerts/OrderAlertModal';
import { ProviderInactiveModalApp } from '@/screens/alerts/ProviderInactiveModalApp';
import { ProviderMessagesModal } from '@/screens/alerts/ProviderMessagesModal';
import { SilenceNotice } from '@/screens/alerts/SilenceNotice';
import { SnackBarWrapper } from '@/screens/alerts/SnackBarWrapper';
import { StateTransitionErrorModal } from '@/screens/alerts/StateTransitionErrorModal';
import { UpdateAppVersionModal } from '@/screens/alerts/UpdateAppVersionModal';
import { ErrorGuard } from '@/screens/generic/ErrorGuard';

/** What may come up over any screen, each when it decides to. Of those that fill it, a later one lies above. */
const overlays = [
  AppPermissionsModal,
  UpdateAppVersionModal,
  ProviderMessagesModal,
  StateTransitionErrorModal,
  IncidentOngoingModal,
  IncidentRecoveryModal,
  ProviderInactiveModalApp,
  OrderAlertModal,
  AirAlertModal,
  SnackBarWrapper,
  SilenceNotice,
];

/** A notice that cannot be drawn must not take the alert for a new order with it. */
export const AppOverlays = () =>
  overlays.map((Overlay, index) => (
    <ErrorGuard key={index}>
      <Overlay />
    </ErrorGuard>
  ));
