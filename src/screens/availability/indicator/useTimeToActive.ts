import { createSelector, lruMemoize } from '@reduxjs/toolkit';
import { useCallback, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/rdx/allReducers';
import { selectScheduledStatusToActiveTimestampByProviderId } from '@/rdx/provider/selectors';

const TOLERATED_SECONDS = 10;

const selectServerTime = ({ provider }: RootState) => provider.currentServerTimestamp;

/** Calculated once per poll response: `serverTime` does not change in between, so later results would drift with the clock. */
const createTimeToActiveSelector = () =>
  createSelector(
    [selectScheduledStatusToActiveTimestampByProviderId, selectServerTime],
    (timestamp, serverTime) =>
      timestamp && serverTime ? TarvAdjustedDate.nowSeconds() + timestamp - serverTime : undefined,
    // The default would keep the results of all polls.
    { memoize: lruMemoize },
  );

/** The result varies a little from poll to poll, because each response takes a different time to arrive. */
const isSameMoment = (one: number | undefined, other: number | undefined) =>
  one === other || (one !== undefined && other !== undefined && Math.abs(one - other) < TOLERATED_SECONDS);

/** When the provider becomes active again by itself, in seconds of corrected time (`TarvAdjustedDate`). */
export const useTimeToActive = (providerId: number | undefined) => {
  const [select] = useState(createTimeToActiveSelector);
  const selectForProvider = useCallback((state: RootState) => select(state, providerId), [select, providerId]);
  return useSelector(selectForProvider, isSameMoment);
};
