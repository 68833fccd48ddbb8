import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { Symbols } from '@/foundation/texts/Symbols';
import { updateMenuItemAvailabilityAsyncAction } from '@/rdx/menuManagement/actions';
import { selectMenuItemById } from '@/rdx/menuManagement/selectors';
import { toUIAvailabilityStatus, type UIMenuItemAvailabilityStatus } from '@/rdx/menuManagement/types/availability';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { OptionGroup } from '@/screens/generic/options/OptionGroup';
import { OptionGroupItem } from '@/screens/generic/options/OptionGroupItem';
import { useSelectorWithArgs } from '@/screens/generic/useSelectorWithArgs';
import { CommonModal } from '@/screens/modals/CommonModal';
import type { CommonModalType } from '@/screens/modals/CommonModalType';
import { describeItem, type MenuItem, type useAvailabilityDialog } from './useAvailabilityDialog';

/** Long enough to see what was chosen. */
const PAUSE_MS = 400;

const waiting = new Map<number, ReturnType<typeof setTimeout>>();

/**
 * Acts on a choice when staff have seen it. Another choice for the same item takes its place, also one from a dialog that
 * was opened anew; nothing else stops it.
 */
const afterChoice = (itemId: number, act: () => void) => {
  clearTimeout(waiting.get(itemId));
  const carryOut = () => {
    waiting.delete(itemId);
    act();
  };
  waiting.set(itemId, setTimeout(carryOut, PAUSE_MS));
};

const texts = $tk.components.MenuManagementAvailabilityToggle;
const choices: UIMenuItemAvailabilityStatus[] = ['available', 'notToday', 'nevermore', 'hidden'];

type DialogProps = ReturnType<typeof useAvailabilityDialog>['dialogProps'];

/** The four choices. What was chosen shows at once; what the platform says of the item shows as soon as it says so. */
const Choices = ({ item, source, providerId, onChosen }: DialogProps & { item: MenuItem }) => {
  const dispatch = useDispatch();
  const { analytics } = useAppServices();
  const stored = useSelectorWithArgs(selectMenuItemById, item.id);
  const [choice, setChoice] = useState<{ status: UIMenuItemAvailabilityStatus; madeOver: unknown }>();
  const status = stored && toUIAvailabilityStatus(stored.availability);
  const choose = (newAvailability: UIMenuItemAvailabilityStatus) => {
    // A new menu may have come without it.
    if (!stored || !status) return;
    setChoice({ status: newAvailability, madeOver: stored });
    afterChoice(item.id, () => {
      const change = { fromState: status, toState: newAvailability };
      analytics.events.menuItemAvailabilityUpdated({ ...describeItem(item), ...change, source, providerId });
      dispatch(updateMenuItemAvailabilityAsyncAction.request({ providerId, itemId: item.id, newAvailability }));
      onChosen(item.id);
    });
  };
  return (
    <View testID={$tid.components.MenuItemAvailability.options.view}>
      <OptionGroup
        selectedIndex={choice && choice.madeOver === stored ? choice.status : (status ?? null)}
        onChange={choose}
        useSeparator
        itemStyle={styles.row}
      >
        {choices.map((name) => (
          <OptionGroupItem
            key={name}
            index={name}
            intlId={texts[name]}
            testID={texts[name]}
            textType="BodyMRegular"
            reversed
          />
        ))}
      </OptionGroup>
    </View>
  );
};

/** Changes whether clients can order a dish or an option. */
export const AvailabilityDialog = ({ modalType, ...props }: DialogProps & { modalType?: CommonModalType }) => {
  const { item, onClose } = props;
  return (
    <CommonModal isVisible={!!item} onClose={onClose} title={item?.name.value || Symbols.empty} modalType={modalType}>
      {item && <Choices {...props} item={item} />}
    </CommonModal>
  );
};

const styles = StyleSheet.create({
  row: { paddingVertical: 16 },
});
