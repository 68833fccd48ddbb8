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

/** Gives staff time to see what they have chosen. */
const PAUSE_MS = 400;

const timers = new Map<number, ReturnType<typeof setTimeout>>();

/**
 * Debounces the choices for each item. Only another choice for the same item cancels a choice, even if the dialog was closed
 * and opened again in between.
 */
const afterChoice = (itemId: number, act: () => void) => {
  clearTimeout(timers.get(itemId));
  const carryOut = () => {
    timers.delete(itemId);
    act();
  };
  timers.set(itemId, setTimeout(carryOut, PAUSE_MS));
};

const texts = $tk.components.MenuManagementAvailabilityToggle;
const choices: UIMenuItemAvailabilityStatus[] = ['available', 'notToday', 'nevermore', 'hidden'];

type DialogProps = ReturnType<typeof useAvailabilityDialog>['dialogProps'];

/** The four options. The choice of staff is shown at once, and replaced when the store gets new data for the item. */
const Choices = ({ item, source, providerId, onChosen }: DialogProps & { item: MenuItem }) => {
  const dispatch = useDispatch();
  const { analytics } = useAppServices();
  const stored = useSelectorWithArgs(selectMenuItemById, item.id);
  const [choice, setChoice] = useState<{ status: UIMenuItemAvailabilityStatus; previousData: unknown }>();
  const status = stored && toUIAvailabilityStatus(stored.availability);
  const choose = (newAvailability: UIMenuItemAvailabilityStatus) => {
    // The item may be missing in a menu that was fetched since.
    if (!stored || !status) return;
    setChoice({ status: newAvailability, previousData: stored });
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
        selectedIndex={choice && choice.previousData === stored ? choice.status : (status ?? null)}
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
            takesEffectAtOnce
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
