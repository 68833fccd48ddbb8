import { useDispatch, useSelector } from 'react-redux';
import {
  closeRecoveryDialogAction,
  selectIsIncidentOngoing,
  selectIsRecoveryDialogShown,
  selectRecoveryDialogContent,
} from '@/rdx/platformStatus/slice';
import { IncidentDialog } from './IncidentDialog';
import { GreenCheckIllustration } from './illustrations/GreenCheckIllustration';

const ids = $tid.components.IncidentRecoveryModal;

/** Says that the platform's problem is over. */
export const IncidentRecoveryModal = () => {
  const dispatch = useDispatch();
  const isOngoing = useSelector(selectIsIncidentOngoing);
  const isShown = useSelector(selectIsRecoveryDialogShown);
  return (
    <IncidentDialog
      isVisible={!isOngoing && isShown}
      content={useSelector(selectRecoveryDialogContent)}
      picture={<GreenCheckIllustration />}
      onConfirm={() => dispatch(closeRecoveryDialogAction())}
      testID={ids.modal}
      buttonTestID={ids.confirmBtn}
    />
  );
};
