import { useCallback, useState } from 'react';
import type { MenuItemType } from '@/api/contract/enums/DeliveryMenuService';
import type { LocalisedString } from '@/foundation/texts/localisedString';
import { useAppServices } from '@/screens/generic/AppServicesContext';
import { useMenuParams } from '../MenuParamList';
import type { MenuManagementSource } from './sources';

/** A dish or an option. */
export interface MenuItem {
  id: number;
  stable_id: string;
  name: LocalisedString;
  type: MenuItemType;
}

export const describeItem = ({ id, stable_id, name, type }: MenuItem) => ({
  stableId: stable_id,
  itemId: id,
  itemName: name.value,
  itemType: type,
});

/** Provides the properties of an `AvailabilityDialog`, and a function to open it for an item. */
export const useAvailabilityDialog = (source: MenuManagementSource) => {
  const { analytics } = useAppServices();
  const { providerId } = useMenuParams();
  const [item, setItem] = useState<MenuItem>();
  const openDialog = useCallback(
    (pressed: MenuItem) => {
      analytics.events.menuItemAvailabilityOpened({ ...describeItem(pressed), source, providerId });
      setItem(pressed);
    },
    [analytics, source, providerId],
  );
  const onClose = useCallback(() => setItem(undefined), []);
  /** Closes the dialog, unless staff have opened it for another item in the meantime. */
  const onChosen = useCallback((id: number) => setItem((open) => (open?.id === id ? undefined : open)), []);
  return { openDialog, dialogProps: { item, source, providerId, onClose, onChosen } };
};
