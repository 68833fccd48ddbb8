import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { useFlags } from '@/rdx/flags/slice';
import { selectIsGoingInactiveDisabled } from '@/rdx/provider/selectors';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem, OptionGroupItemType } from '@/screens/generic/options/OptionGroupItem';
import { Icon } from '@/uikit/Icon/Icon';
import { Text } from '@/uikit/Text/Text';
import { Colors } from '@/uikit/tokens/Colors';
import {
  type AvailabilityStatus,
  mapToSelectableAvailabilityStatus,
  type SelectableAvailabilityStatus,
  selectableAvailabilityStatuses,
} from '../availabilityStatuses';
import { StatusDot } from '../StatusDot';
import {
  availabilityStatusToBackgroundColor,
  availabilityStatusToIntlName,
  selectableAvailabilityStatusToIntlDescription,
} from '../statusLooks';

interface Props {
  selectedProviderStatus: AvailabilityStatus | undefined;
  /** Also called when staff press the row that is already selected. */
  onProviderStatusChange(status: SelectableAvailabilityStatus): void;
}

const ids = $tid.components.AvailabilityStatus.dialog;

const selectableAvailabilityStatusToTestId: Record<SelectableAvailabilityStatus, string> = {
  active: ids.active,
  busy: ids.busy,
  inactive: ids.inactive,
  urgent_shutdown: ids.urgentShutdown,
};

const useOfferedStatuses = () => {
  const isGoingInactiveDisabled = useSelector(selectIsGoingInactiveDisabled);
  const { enable_emergency_mode_switch: hasUrgentShutdown } = useFlags();
  return selectableAvailabilityStatuses.filter((status) => {
    if (status === 'urgent_shutdown') return hasUrgentShutdown;
    return status !== 'inactive' || !isGoingInactiveDisabled;
  });
};

const StatusIcon = ({ status }: { status: SelectableAvailabilityStatus }) =>
  status === 'urgent_shutdown' ? (
    <Icon name="error-filled" size={20} color={availabilityStatusToBackgroundColor[status].light} />
  ) : (
    <StatusDot status={status} size={16} />
  );

/** The statuses that staff can choose. All but "Online" open another dialog. */
export const ProviderStatusList = ({ selectedProviderStatus, onProviderStatusChange }: Props) => (
  <OptionGroup<SelectableAvailabilityStatus>
    useSeparator
    selectedIndex={mapToSelectableAvailabilityStatus(selectedProviderStatus) ?? null}
    onChange={onProviderStatusChange}
    itemStyle={styles.item}
  >
    {useOfferedStatuses().map((status) => (
      <OptionGroupItem
        key={status}
        index={status}
        reversed
        type={status === 'active' ? OptionGroupItemType.RADIO_BUTTON : OptionGroupItemType.CHEVRON}
        testID={selectableAvailabilityStatusToTestId[status]}
      >
        <View style={styles.row}>
          <View style={styles.sign}>
            <StatusIcon status={status} />
          </View>
          <View style={styles.texts}>
            <Text type="BodyMRegular" intlId={availabilityStatusToIntlName[status]} />
            <Text
              type="BodySRegular"
              color={Colors.content.secondary}
              intlId={selectableAvailabilityStatusToIntlDescription[status]}
            />
          </View>
        </View>
      </OptionGroupItem>
    ))}
  </OptionGroup>
);

const styles = StyleSheet.create({
  item: { paddingVertical: 12 },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  sign: { width: 20, alignItems: 'center', marginRight: 16 },
  texts: { flex: 1 },
});
