import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';
import { respondToTriggerAction, type Trigger } from '@/rdx/trigger/slice';
import { BusyModeIntroductionModal, BusyModeLink } from '@/screens/availability/statusDialog/BusyModeIntroductionModal';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import type { FollowUpProps } from '../FollowUpProps';
import { ScheduledAvailabilityModal } from '../statusDialog/ScheduledAvailabilityModal';
import { useUpdateProviderStatus } from '../statusDialog/useUpdateProviderStatus';
import { TriggeredActionModal } from './TriggeredActionModal';

type Dialog = 'suggestion' | 'durations' | 'introduction';

const ids = $tid.components.GranularTrigger;
const texts = $tk.components.providerStatusBar;
const fontType = 'BodyMAccent';

/** The platform suggests the busy mode. Staff choose a duration, or decline by pressing "Not now" or closing the dialogs. */
export const StatusSuggestion = ({ trigger }: { trigger: Trigger }) => {
  const { actionId, providerId, details } = trigger;
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  const updateStatus = useUpdateProviderStatus(providerId);
  /** The open dialog is the last entry; going back removes it. */
  const [dialogStack, setDialogStack] = useState<Dialog[]>(['suggestion']);
  const isClosed = dialogStack.length === 0;
  const status = details?.suggested_status;

  useEffect(() => {
    if (isClosed) dispatch(respondToTriggerAction({ actionId, providerId, actionTaken: 'declined' }));
  }, [isClosed, actionId, providerId, dispatch]);

  const close = () => setDialogStack([]);
  const followUp: FollowUpProps = {
    onClose: close,
    prevModal: { open: () => setDialogStack(dialogStack.slice(0, -1)) },
  };
  const explainBusyMode = () => {
    analytics.events.busyModeDescriptionTapped({ providerId, source: 'StatusSuggestionDialog' });
    setDialogStack([...dialogStack, 'introduction']);
  };
  const accept = (minutes: number | null) => {
    const isSent = status && updateStatus({ status, minutes, triggeredActionId: actionId });
    if (!isSent) setDialogStack(['suggestion']);
  };

  switch (dialogStack.at(-1)) {
    case 'suggestion':
      return (
        <TriggeredActionModal
          trigger={trigger}
          ids={ids}
          onClose={close}
          primaryButtonProps={{
            intlId: texts.activate,
            fontType,
            onPress: () => status && setDialogStack(['suggestion', 'durations']),
            testID: ids.okBtn,
          }}
          secondaryButtonProps={{
            type: 'Ghost',
            intlId: texts.notNow,
            fontType,
            takesEffectAtOnce: true,
            onPress: close,
            testID: ids.cancelBtn,
          }}
        >
          <BusyModeLink isCentred onPress={explainBusyMode} />
        </TriggeredActionModal>
      );
    case 'durations':
      return (
        <ScheduledAvailabilityModal
          selectedAvailabilityState="busy"
          providerId={providerId}
          onSelectTimestamp={accept}
          onHowBusyWorksPress={explainBusyMode}
          {...followUp}
        />
      );
    case 'introduction':
      return <BusyModeIntroductionModal {...followUp} />;
    default:
      return null;
  }
};
