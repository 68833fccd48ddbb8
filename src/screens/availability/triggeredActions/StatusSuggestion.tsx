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

/** The platform proposes to go busy. Staff choose for how long, or decline, also by closing the last dialog. */
export const StatusSuggestion = ({ trigger }: { trigger: Trigger }) => {
  const { actionId, providerId, details } = trigger;
  const { analytics } = useAppServices();
  const dispatch = useDispatch();
  const updateStatus = useUpdateProviderStatus(providerId);
  /** The way to the open dialog, which is the last. */
  const [way, setWay] = useState<Dialog[]>(['suggestion']);
  const isClosed = way.length === 0;
  const status = details?.suggested_status;

  useEffect(() => {
    if (isClosed) dispatch(respondToTriggerAction({ actionId, providerId, actionTaken: 'declined' }));
  }, [isClosed, actionId, providerId, dispatch]);

  const close = () => setWay([]);
  const followUp: FollowUpProps = { onClose: close, prevModal: { open: () => setWay(way.slice(0, -1)) } };
  const explainBusyMode = () => {
    analytics.events.busyModeDescriptionTapped({ providerId, source: 'StatusSuggestionDialog' });
    setWay([...way, 'introduction']);
  };
  const accept = (minutes: number | null) => {
    const isSent = status && updateStatus({ status, minutes, triggeredActionId: actionId });
    if (!isSent) setWay(['suggestion']);
  };

  switch (way.at(-1)) {
    case 'suggestion':
      return (
        <TriggeredActionModal
          trigger={trigger}
          ids={ids}
          onClose={close}
          primaryButtonProps={{
            intlId: texts.activate,
            fontType,
            onPress: () => status && setWay(['suggestion', 'durations']),
            testID: ids.okBtn,
          }}
          secondaryButtonProps={{
            type: 'Ghost',
            intlId: texts.notNow,
            fontType,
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
