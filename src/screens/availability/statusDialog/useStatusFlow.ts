import { useCallback, useMemo, useState } from 'react';
import { isEndTimeWithinOneHour } from '@/foundation/schedule/workingHours';
import {
  selectIsPossibleToShowProviderOfflineConfirmationModalByProviderId,
  selectScheduleByProviderId,
} from '@/rdx/provider/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import type { SelectableAvailabilityStatus } from '../availabilityStatuses';
import { type StatusChange, useUpdateProviderStatus } from './useUpdateProviderStatus';

export type FlowDialog =
  'status' | 'introduction' | 'durations' | 'confirmation' | 'reasons' | 'longTermReasons' | 'exitSurvey' | 'emergency';

interface Flow {
  /** The dialog that is open. */
  dialog?: FlowDialog;
  /** The status that staff tapped last. */
  status?: SelectableAvailabilityStatus;
  minutes?: number | null;
}

/** The dialog that follows the choice of each status. "Online" is confirmed in the status dialog itself. */
const nextDialogs: Record<SelectableAvailabilityStatus, FlowDialog> = {
  active: 'status',
  busy: 'durations',
  inactive: 'durations',
  urgent_shutdown: 'emergency',
};

/** Decided when staff choose the status, so that the result does not change while they go through the dialogs. */
const useIsConfirmationDue = (providerId: number | undefined, status: SelectableAvailabilityStatus | undefined) => {
  const isWorking = useSelectorWithArgs(selectIsPossibleToShowProviderOfflineConfirmationModalByProviderId, providerId);
  const schedule = useSelectorWithArgs(selectScheduleByProviderId, providerId);
  return useMemo(
    () => status === 'inactive' && isWorking && schedule !== undefined && isEndTimeWithinOneHour(schedule),
    [status, isWorking, schedule],
  );
};

/** Leads staff through the dialogs, from a tapped status to the request. One dialog is open at a time. */
export const useStatusFlow = (providerId: number | undefined, onSent: () => void) => {
  const { analytics } = useAppServices();
  const updateStatus = useUpdateProviderStatus(providerId);
  const [{ dialog, status, minutes }, setFlow] = useState<Flow>({});
  const isConfirmationDue = useIsConfirmationDue(providerId, status);

  /** Opening the status dialog discards the earlier choices. */
  const show = (next: FlowDialog) => setFlow((flow) => ({ ...(next !== 'status' && flow), dialog: next }));
  const close = useCallback(() => setFlow((flow) => ({ ...flow, dialog: undefined })), []);

  const send = (change: StatusChange) => {
    close();
    if (updateStatus(change)) onSent();
  };

  /** Going offline indefinitely requires a reason. */
  const applyDuration = (chosen: Flow['minutes']) => {
    if (!status || status === 'urgent_shutdown') return;
    if (status === 'inactive' && !chosen) show('reasons');
    else send({ status, minutes: chosen });
  };

  return {
    dialog,
    status,
    show,
    close,

    chooseStatus(next: SelectableAvailabilityStatus) {
      if (next === 'urgent_shutdown' && providerId) {
        analytics.events.haltOperationsButtonTapped({ providerId, source: 'StatusModal' });
      }
      setFlow({ dialog: nextDialogs[next], status: next });
    },

    chooseDuration(chosen: Flow['minutes']) {
      if (status === 'busy' && providerId && chosen) {
        analytics.events.busyModeOptionTapped({ providerId, selectedDurationInSeconds: chosen * 60 });
      }
      if (isConfirmationDue) setFlow({ dialog: 'confirmation', status, minutes: chosen });
      else applyDuration(chosen);
    },

    confirmGoingOffline: () => applyDuration(minutes),

    goOffline: (reasons: Pick<StatusChange, 'inactiveReason' | 'providerExitSurvey'>) =>
      send({ status: 'inactive', ...reasons }),

    explainBusyMode() {
      const source = dialog === 'durations' ? 'SelectBusyDurationDialog' : 'SingleProviderSetStatusDialog';
      if (providerId) analytics.events.busyModeDescriptionTapped({ providerId, source });
      show('introduction');
    },
  };
};

export type StatusFlow = ReturnType<typeof useStatusFlow>;
