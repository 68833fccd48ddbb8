import { useDispatch, useSelector } from 'react-redux';
import {
  closeIncidentDialogAction,
  selectIncidentDialogContent,
  selectIsIncidentDialogShown,
  selectIsIncidentOngoing,
} from '@/rdx/platformStatus/slice';
import { IncidentDialog } from './IncidentDialog';
import { TechIssuesIllustration } from './illustrations/TechIssuesIllustration';

const ids = $tid.components.IncidentOngoingModal;

/** Says that the platform has a problem. */
export const IncidentOngoingModal = () => {
  const dispatch = useDispatch();
  const isOngoing = useSelector(selectIsIncidentOngoing);
  const isShown = useSelector(selectIsIncidentDialogShown);
  return (
    <IncidentDialog
      isVisible={isOngoing && isShown}
      content={useSelector(selectIncidentDialogContent)}
      picture={<TechIssuesIllustration />}
      onConfirm={() => dispatch(closeIncidentDialogAction())}
      testID={ids.modal}
      buttonTestID={ids.confirmBtn}
    />
  );
};
