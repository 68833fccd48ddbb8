import { useSelector } from 'react-redux';
import {
  selectIsProviderAvailabilityInTransitionByProviderId,
  selectLeavingTarvReasonsForProviders,
  selectLongTermInactiveReasonsForProviders,
  selectMainInactiveReasonsForProviders,
} from '@/rdx/provider/selectors';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import type { FollowUpProps } from '../FollowUpProps';
import { ExitSurveyModal } from '../goingOffline/ExitSurveyModal';
import { GoingOfflineReasonsModal } from '../goingOffline/GoingOfflineReasonsModal';
import { OfflineConfirmationModal } from '../goingOffline/OfflineConfirmationModal';
import { BusyModeIntroductionModal } from './BusyModeIntroductionModal';
import { ScheduledAvailabilityModal } from './ScheduledAvailabilityModal';
import type { FlowDialog, StatusFlow } from './useStatusFlow';

interface Props {
  flow: StatusFlow;
  providerId: number | undefined;
}

/** The dialog that follows the last choice. Closing it by hand returns to the previous one. */
export const FollowUpDialog = ({ flow, providerId }: Props) => {
  const mainReasons = useSelector(selectMainInactiveReasonsForProviders);
  const longTermReasons = useSelector(selectLongTermInactiveReasonsForProviders);
  const leavingReasons = useSelector(selectLeavingTarvReasonsForProviders);
  const isChanging = useSelectorWithArgs(selectIsProviderAvailabilityInTransitionByProviderId, providerId);

  const after = (previous: FlowDialog): FollowUpProps => ({
    onClose: flow.close,
    prevModal: { open: () => flow.show(previous) },
  });
  const goOffline = (inactiveReason: string) => flow.goOffline({ inactiveReason });

  switch (flow.dialog) {
    case 'introduction':
      return <BusyModeIntroductionModal {...after(flow.status === 'busy' ? 'durations' : 'status')} />;
    case 'durations':
      return (
        <ScheduledAvailabilityModal
          selectedAvailabilityState={flow.status === 'busy' ? 'busy' : 'inactive'}
          providerId={providerId}
          onSelectTimestamp={flow.chooseDuration}
          onHowBusyWorksPress={flow.explainBusyMode}
          {...after('status')}
        />
      );
    case 'confirmation':
      return (
        <OfflineConfirmationModal
          changeProviderAvailability={flow.confirmGoingOffline}
          isAvailabilityStateChanging={isChanging}
          {...after('durations')}
        />
      );
    case 'reasons':
      return (
        <GoingOfflineReasonsModal
          key={flow.dialog}
          reasons={mainReasons}
          leadingFlag="is_long_term_closure"
          onLeadingReasonPress={() => flow.show('longTermReasons')}
          onGoingOfflinePress={goOffline}
          {...after('durations')}
        />
      );
    case 'longTermReasons':
      return (
        <GoingOfflineReasonsModal
          key={flow.dialog}
          reasons={longTermReasons}
          leadingFlag="is_leaving_tarv"
          onLeadingReasonPress={() => flow.show('exitSurvey')}
          onGoingOfflinePress={goOffline}
          {...after('reasons')}
        />
      );
    case 'exitSurvey':
      return (
        <ExitSurveyModal
          leavingTarvReasons={leavingReasons}
          onGoingOfflinePress={(exit_reasons_list, comment) =>
            flow.goOffline({ providerExitSurvey: { exit_reasons_list, custom_reason: comment ?? null } })
          }
          {...after('longTermReasons')}
        />
      );
    default:
      return null;
  }
};
