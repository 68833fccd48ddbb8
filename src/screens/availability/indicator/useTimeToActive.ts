import { createSelector } from '@reduxjs/toolkit';
import { useCallback, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { selectScheduledStatusToActiveTimestampByProviderId } from '@/rdx/provider/selectors';

const TOLERATED_SECONDS = 10;

const selectServerTime = ({ provider }: RootState) => provider.currentServerTimestamp;

/** Counts once from each polling answer: counted later, the moment would move on with the clock. */
const createTimeToActiveSelector = () =>
  createSelector([selectScheduledStatusToActiveTimestampByProviderId, selectServerTime], (timestamp, serverTime) =>
    timestamp && serverTime ? TarvAdjustedDate.nowSeconds() + timestamp - serverTime : undefined,
  );

/** From answer to answer the moment shifts by as long as the answer took. */
const isSameMoment = (one: number | undefined, other: number | undefined) =>
  one === other || (one !== undefined && other !== undefined && Math.abs(one - other) < TOLERATED_SECONDS);

/** When the provider becomes active again by itself, in seconds of the app's clock. */
export const useTimeToActive = (providerId: number | undefined) => {
  const [select] = useState(createTimeToActiveSelector);
  const selectForProvider = useCallback((state: RootState) => select(state, providerId), [select, providerId]);
  return useSelector(selectForProvider, isSameMoment);
};
