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

/** Can appear above any screen. Each overlay decides itself when it is visible, and later ones cover earlier ones. */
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

/** Each overlay has its own error boundary, so that one that throws does not remove the alert for a new order. */
export const AppOverlays = () =>
  overlays.map((Overlay, index) => (
    <ErrorGuard key={index}>
      <Overlay />
    </ErrorGuard>
  ));
