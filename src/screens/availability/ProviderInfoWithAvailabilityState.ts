import type { selectProviderInfosWithAvailabilityState } from '@/rdx/provider/selectors';

/** One provider of a group account, with its status. */
export type ProviderInfoWithAvailabilityState = ReturnType<typeof selectProviderInfosWithAvailabilityState>[number];
