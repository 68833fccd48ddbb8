import type { StateObservable } from 'redux-observable';
import { catchError, defer, EMPTY, map, type Observable, repeat, timeout } from 'rxjs';
import type { PollingResponse } from '@/api/contract/records/polling';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import { selectActiveOrderIdsPerProviderForPolling } from '@/rdx/order/selectors';
import type { AnnouncePollingResponse } from '@/rdx/order/types';
import type { AppServices } from '@/services/AppServices';
import { adaptToAnswer, adaptToFailure, startPollTimeout } from './adaptPollTimeout';
import { type PollAnswer, pollWithTimeout } from './pollWithTimeout';

type Timing = AnnouncePollingResponse['timing'];
type Services = Pick<AppServices, 'apiClient' | 'config' | 'featureFlags'>;

export interface TimedPollingResponse {
  response: PollingResponse;
  timing: Timing;
}

/** A poll may first have to wait for a new access token. Past that, it is lost, and the loop must not wait for ever. */
const LONGEST_SIGN_IN_MS = 90_000;

const toTiming = ({ response, duration, startTimeEpochMillis }: PollAnswer): Timing => ({
  localTimeBeforeRequestEpochSeconds: Math.floor(startTimeEpochMillis / 1000),
  serverTimeFromResponseEpochSeconds: response.current_server_timestamp,
  requestDurationSeconds: Math.floor(duration / 1000),
});

const correctClock = (timing: Timing, { featureFlags }: Services) => {
  const { serverTimeFromResponseEpochSeconds: serverTime } = timing;
  if (!featureFlags.getFlags().enable_time_correction) TarvAdjustedDate.reset();
  else if (serverTime !== undefined) {
    const localTime = timing.localTimeBeforeRequestEpochSeconds + timing.requestDurationSeconds;
    TarvAdjustedDate.checkAndUpdate(localTime, serverTime);
  }
};

/** Polls without end, one request after the other. Whatever goes wrong in a round ends this round only. */
export const pollingStream = (
  state$: StateObservable<RootState>,
  services: Services,
): Observable<TimedPollingResponse> =>
  defer(() => {
    const { apiClient, config } = services;
    let limit = startPollTimeout(config);

    const takeAnswer = (answer: PollAnswer) => {
      limit = adaptToAnswer(limit, answer.duration, config);
      const timing = toTiming(answer);
      correctClock(timing, services);
      return { response: answer.response, timing };
    };

    const round$ = defer(() => {
      const ordersPerProvider = selectActiveOrderIdsPerProviderForPolling(state$.value) ?? [];
      if (ordersPerProvider.length === 0) {
        logger.error('ordersPerProvider is invalid');
        return EMPTY;
      }
      const answer$ = pollWithTimeout(ordersPerProvider, limit.milliseconds, apiClient);
      return answer$.pipe(timeout(limit.milliseconds + LONGEST_SIGN_IN_MS), map(takeAnswer));
    }).pipe(
      catchError(() => {
        limit = adaptToFailure(limit, config);
        return EMPTY;
      }),
    );
    return round$.pipe(repeat({ delay: config.pollingInterval }));
  });
