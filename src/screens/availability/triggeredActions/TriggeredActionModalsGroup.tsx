import { useIsFocused } from '@react-navigation/native';
import { useDispatch, useSelector } from 'react-redux';
import { useIgnoreTapsAfterOpening } from '@/platform/touchables/blindTaps';
import type { RootState } from '@/rdx/allReducers';
import { removeTriggerAction, type Trigger } from '@/rdx/trigger/slice';
import { StatusSuggestion } from './StatusSuggestion';
import { TriggeredActionModal } from './TriggeredActionModal';

/** The pending trigger, until staff have answered it. */
const selectTriggerOnShow = ({ trigger: { triggers, pendingAvailabilityTriggerId: id } }: RootState) =>
  triggers.find(({ actionId, status }) => actionId === id && status === 'EXECUTING');

const ids = $tid.components.GranularTriggerMessage;

const Message = ({ trigger }: { trigger: Trigger }) => {
  const dispatch = useDispatch();
  const acknowledge = () => void dispatch(removeTriggerAction({ actionId: trigger.actionId }));
  return (
    <TriggeredActionModal
      trigger={trigger}
      ids={ids}
      onClose={acknowledge}
      primaryButtonProps={{
        intlId: $tk.components.providerStatusBar.okGotIt,
        fontType: 'BodyMAccent',
        onPress: acknowledge,
        testID: ids.okBtn,
      }}
    />
  );
};

/** The platform's suggestions and messages, one at a time, and only while the order screen is focused. */
export const TriggeredActionModalsGroup = () => {
  const trigger = useSelector(selectTriggerOnShow);
  const isOpen = useIsFocused() && trigger !== undefined;
  useIgnoreTapsAfterOpening(isOpen);
  if (!isOpen) return null;
  const Dialogs = trigger.details?.type === 'MESSAGE' ? Message : StatusSuggestion;
  return <Dialogs key={trigger.actionId} trigger={trigger} />;
};
