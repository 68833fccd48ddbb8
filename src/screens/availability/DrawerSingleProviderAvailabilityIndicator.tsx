import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { formatActiveWorkingHours } from '@/foundation/schedule/workingHours';
import { touchables } from '@/platform/touchables';
import { selectFirstProviderId, selectScheduleByProviderId } from '@/rdx/provider/selectors';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { useModalRef } from '@/screens/modals/useModalRef';
import { Colors } from '@/uikit/tokens/Colors';
import { AvailabilityStatusIndicator } from './indicator/AvailabilityStatusIndicator';
import { WorkingHours } from './indicator/WorkingHours';
import { SingleProviderSetStatusModal } from './statusDialog/SingleProviderSetStatusModal';

interface Props {
  onPress?(): void;
}

const Touchable = touchables.dimming;
const ids = $tid.components.AvailabilityStatus;

/** Today's working hours and the provider's status. A press opens the status dialog. */
export const DrawerSingleProviderAvailabilityIndicator = ({ onPress }: Props) => {
  const { analytics } = useAppServices();
  const statusDialog = useModalRef();
  const providerId = useSelector(selectFirstProviderId);
  const schedule = useSelectorWithArgs(selectScheduleByProviderId, providerId);
  const changeStatus = () => {
    onPress?.();
    statusDialog.open();
    analytics.events.activityStatusButtonTapped({ source: 'SingleProviderDrawerButton', providerId });
  };
  return (
    <>
      <Touchable role="button" onPress={changeStatus} style={styles.row}>
        <WorkingHours
          // Not memoised, so that each opening of the menu shows the hours of that day: the app runs for weeks.
          hours={schedule && formatActiveWorkingHours(schedule)}
          testID={ids.drawer.workingHours}
          style={styles.hours}
        />
        <AvailabilityStatusIndicator providerId={providerId} testId={ids.drawerView} labelTestId={ids.drawerLabel} />
      </Touchable>
      <SingleProviderSetStatusModal modalRef={statusDialog} />
    </>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    paddingHorizontal: 24,
    paddingVertical: 16,
    borderTopWidth: 1,
    borderTopColor: Colors.border.separator,
  },
  // Wide enough for the longest word in all languages. A long status wraps instead.
  hours: { flex: 1, minWidth: 110 },
});
