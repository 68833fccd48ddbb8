/*
 * Picks the lists of reasons for going inactive from the store, giving an empty list until reasons
 * are stored.
 */
import type { InactiveChangeReason } from '@/api/contract/records/provider';
import type { RootState } from '@/rdx/allReducers';

/**
 * Shared, so repeated calls return the same reference and don't trigger needless renders.
 */
const none: InactiveChangeReason[] = [];

const selectReasons = ({ provider }: RootState) => provider.providerInactiveReasons.data;

export const selectMainInactiveReasonsForProviders = (state: RootState) =>
  selectReasons(state)?.main_inactive_change_reasons ?? none;

export const selectLongTermInactiveReasonsForProviders = (state: RootState) =>
  selectReasons(state)?.long_term_inactive_change_reasons ?? none;

export const selectLeavingTarvReasonsForProviders = (state: RootState) =>
  selectReasons(state)?.leaving_tarv_reasons ?? none;
