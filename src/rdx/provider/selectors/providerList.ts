import { createSelector } from '@reduxjs/toolkit';
import type { LocalisedText } from '@/api/contract/records/shared';
import { formatActiveWorkingHours } from '@/foundation/schedule/workingHours';
import { localDayOfWeek } from '@/foundation/time/deviceClock';
import { isAvailableStatus } from '../types/isAvailableStatus';
import { selectAvailabilityStates } from './availability';
import { selectProviderInfos } from './infos';

const compareNames = (one?: LocalisedText, other?: LocalisedText) => {
  if (!one || !other) return 0;
  try {
    return one.value.localeCompare(other.value, one.locale);
  } catch {
    // The platform's locale isn't a valid language tag. The order of the device's locale is good enough.
    return one.value.localeCompare(other.value);
  }
};

/** The providers for the availability screens. Those that accept no orders come first, then they are sorted by name. */
export const selectProviderInfosWithAvailabilityState = createSelector(
  // The weekday is an input, because the working hours are those of today and the app runs for weeks.
  [selectProviderInfos, selectAvailabilityStates, () => localDayOfWeek()],
  (infos, availabilityStates) =>
    infos
      .map((info) => ({
        id: info.provider_id,
        name: info.provider_name,
        icon: info.icon,
        availabilityState: availabilityStates[info.provider_id],
        isAvailableToAcceptOrders: isAvailableStatus(availabilityStates[info.provider_id]),
        workingHours: info.schedule ? formatActiveWorkingHours(info.schedule) : null,
      }))
      .sort(
        (one, other) =>
          Number(one.isAvailableToAcceptOrders) - Number(other.isAvailableToAcceptOrders) ||
          compareNames(one.name, other.name),
      ),
);
