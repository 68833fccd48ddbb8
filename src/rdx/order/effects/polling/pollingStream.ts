import type { StateObservable } from 'redux-observable';
import { catchError, defer, EMPTY, from, map, type Observable, repeat, timeout } from 'rxjs';
import type { AppApiClient } from '@/api/AppApiClient';
import type { OrdersPerProvider, PollingResponse, SinglePollingResponse } from '@/api/contract/records/polling';
import type { Config } from '@/config';
import { logger } from '@/foundation/logger';
import type { RootState } from '@/rdx/allReducers';
import { selectActiveOrderIdsPerProviderForPolling } from '@/rdx/order/selectors';
import type { AnnouncePollingResponse } from '@/rdx/order/types';
import type { AppServices } from '@/services/AppServices';

type PollingConfig = Pick<
  Config,
  'minPollingTimeout' | 'maxPollingTimeout' | 'fastPollingRequestCountToDecreaseTimeout'
>;

/** The timeout of the next poll, and how many responses in a row were fast. */
interface PollTimeout {
  milliseconds: number;
  fastResponses: number;
}

const isPowerOfTwo = (value: number) => Number.isInteger(value) && Number.isInteger(Math.log2(value));

const checkBound = (name: 'minPollingTimeout' | 'maxPollingTimeout', value: number) => {
  // The config may have it in milliseconds or in seconds.
  const seconds = value > 1000 ? value / 1000 : value;
  if (!isPowerOfTwo(seconds)) throw new Error(`${name} must be a power of 2 seconds.`);
};

/** The timeout is always doubled or halved, so it only reaches its bounds if they are powers of two. */
export const startPollTimeout = ({ minPollingTimeout, maxPollingTimeout }: PollingConfig): PollTimeout => {
  checkBound('minPollingTimeout', minPollingTimeout);
  checkBound('maxPollingTimeout', maxPollingTimeout);
  return { milliseconds: minPollingTimeout, fastResponses: 0 };
};

const adaptToFailure = ({ milliseconds, fastResponses }: PollTimeout, config: PollingConfig): PollTimeout => ({
  milliseconds: milliseconds < config.maxPollingTimeout ? milliseconds * 2 : milliseconds,
  fastResponses,
});

/** Doubles the timeout after one slow response, and halves it after several fast ones. */
const adaptToResponse = (
  { milliseconds, fastResponses }: PollTimeout,
  duration: number,
  config: PollingConfig,
): PollTimeout => {
  if (duration > milliseconds / 2 && milliseconds < config.maxPollingTimeout) {
    return { milliseconds: milliseconds * 2, fastResponses: 0 };
  }
  if (duration >= milliseconds / 4 || milliseconds <= config.minPollingTimeout)
    return { milliseconds, fastResponses: 0 };
  if (fastResponses + 1 >= config.fastPollingRequestCountToDecreaseTimeout) {
    return { milliseconds: milliseconds / 2, fastResponses: 0 };
  }
  return { milliseconds, fastResponses: fastResponses + 1 };
};

/** Converts a single provider's response to that of a group account. Without a status, the last known one stays. */
const toGroupResponse = (providerId: number, response: SinglePollingResponse): PollingResponse => {
  const status = response.provider_status_for_polling;
  return {
    orders: response.orders.map((order) => ({ ...order, provider_id: providerId })),
    critical_settings_change_timestamp: response.critical_settings_change_timestamp,
    current_server_timestamp: response.current_server_timestamp,
    provider_activity_statuses_for_polling: status ? { [providerId]: status } : {},
    scheduled_status_to_active_timestamps: { [providerId]: response.scheduled_status_to_active_timestamp },
    provider_active_triggered_action_ids: { [providerId]: response.active_triggered_action_ids },
  };
};

/** Accounts with several providers use a different endpoint. */
const poll = async (
  ordersPerProvider: OrdersPerProvider,
  timeout: number,
  { deliveryProviderClient: { deliveryProviderApp, deliveryPolling } }: AppApiClient,
): Promise<PollingResponse> => {
  const [only, ...others] = ordersPerProvider;
  if (!only || others.length > 0) {
    return deliveryProviderApp.pollForProviders({ requests_per_provider: ordersPerProvider }, { timeout });
  }
  return toGroupResponse(only.provider_id, await deliveryPolling.polling({ order_ids: only.order_ids }, { timeout }));
};

type Services = Pick<AppServices, 'apiClient' | 'config' | 'featureFlags'>;

export interface TimedPollingResponse {
  response: PollingResponse;
  timing: AnnouncePollingResponse['timing'];
}

/** Measures by the device's clock, because the corrected clock depends on this measurement. */
const pollWithTimeout = async (ordersPerProvider: OrdersPerProvider, timeout: number, { apiClient }: Services) => {
  const start = Date.now();
  const response = await poll(ordersPerProvider, timeout, apiClient);
  const duration = Date.now() - start;
  const timing = {
    localTimeBeforeRequestEpochSeconds: Math.floor(start / 1000),
    serverTimeFromResponseEpochSeconds: response.current_server_timestamp,
    requestDurationSeconds: Math.floor(duration / 1000),
  };
  return { duration, timedResponse: { response, timing } };
};

/** A poll may have to wait for a new access token first. After this time it counts as lost, so that the loop goes on. */
const LONGEST_SIGN_IN_MS = 90_000;

/**
 * Hermes caches the offsets of dates, and may not notice that staff have changed the time zone, such as to one without summer time.
 * This many random months replace everything in its cache.
 */
const noticeTimeZone = () => {
  for (let count = 0; count < 60; count += 1) new Date(1970, Math.random() * 720).getTimezoneOffset();
};

const correctClock = ({ timing }: TimedPollingResponse, { featureFlags }: Services) => {
  const { serverTimeFromResponseEpochSeconds: serverTime } = timing;
  if (!featureFlags.getFlags().enable_time_correction) TarvAdjustedDate.reset();
  else if (serverTime !== undefined) {
    const localTime = timing.localTimeBeforeRequestEpochSeconds + timing.requestDurationSeconds;
    TarvAdjustedDate.checkAndUpdate(localTime, serverTime);
  }
};

/** Polls in an endless loop, one request after another. An error only ends the current round. */
export const pollingStream = (
  state$: StateObservable<RootState>,
  services: Services,
): Observable<TimedPollingResponse> =>
  defer(() => {
    const { config } = services;
    let limit = startPollTimeout(config);

    const round$ = defer(() => {
      const ordersPerProvider = selectActiveOrderIdsPerProviderForPolling(state$.value) ?? [];
      if (ordersPerProvider.length === 0) {
        logger.error('ordersPerProvider is invalid');
        return EMPTY;
      }
      return from(pollWithTimeout(ordersPerProvider, limit.milliseconds, services)).pipe(
        timeout(limit.milliseconds + LONGEST_SIGN_IN_MS),
        map(({ duration, timedResponse }) => {
          limit = adaptToResponse(limit, duration, config);
          noticeTimeZone();
          correctClock(timedResponse, services);
          return timedResponse;
        }),
      );
    }).pipe(
      catchError(() => {
        limit = adaptToFailure(limit, config);
        return EMPTY;
      }),
    );
    return round$.pipe(repeat({ delay: config.pollingInterval }));
  });
