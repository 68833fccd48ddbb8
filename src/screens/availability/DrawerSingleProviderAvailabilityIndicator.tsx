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

/** Says when the provider works today and whether it takes orders. */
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
          // Written anew each time the menu opens: the app runs through many midnights.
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
  // The longest word of any language fits in; a long status goes on in a second line instead.
  hours: { flex: 1, minWidth: 110 },
});
