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

/** How long the next poll may take, and how many answers in a row came fast. */
interface PollTimeout {
  milliseconds: number;
  fastAnswers: number;
}

const isPowerOfTwo = (value: number) => Number.isInteger(value) && Number.isInteger(Math.log2(value));

const checkBound = (name: 'minPollingTimeout' | 'maxPollingTimeout', value: number) => {
  // Written in milliseconds, or as a few seconds.
  const seconds = value > 1000 ? value / 1000 : value;
  if (!isPowerOfTwo(seconds)) throw new Error(`${name} must be a power of 2 seconds.`);
};

/** The time-out only ever doubles or halves, so that it meets its bounds only when they are powers of two. */
export const startPollTimeout = ({ minPollingTimeout, maxPollingTimeout }: PollingConfig): PollTimeout => {
  checkBound('minPollingTimeout', minPollingTimeout);
  checkBound('maxPollingTimeout', maxPollingTimeout);
  return { milliseconds: minPollingTimeout, fastAnswers: 0 };
};

const adaptToFailure = ({ milliseconds, fastAnswers }: PollTimeout, config: PollingConfig): PollTimeout => ({
  milliseconds: milliseconds < config.maxPollingTimeout ? milliseconds * 2 : milliseconds,
  fastAnswers,
});

/** Doubles after one slow answer and halves after several fast ones. */
const adaptToAnswer = (
  { milliseconds, fastAnswers }: PollTimeout,
  duration: number,
  config: PollingConfig,
): PollTimeout => {
  if (duration > milliseconds / 2 && milliseconds < config.maxPollingTimeout) {
    return { milliseconds: milliseconds * 2, fastAnswers: 0 };
  }
  if (duration >= milliseconds / 4 || milliseconds <= config.minPollingTimeout) return { milliseconds, fastAnswers: 0 };
  if (fastAnswers + 1 >= config.fastPollingRequestCountToDecreaseTimeout) {
    return { milliseconds: milliseconds / 2, fastAnswers: 0 };
  }
  return { milliseconds, fastAnswers: fastAnswers + 1 };
};

/** Gives the answer to a single provider the form of a group's. A status that is not told leaves the last one standing. */
const reshape = (providerId: number, answer: SinglePollingResponse): PollingResponse => {
  const status = answer.provider_status_for_polling;
  return {
    orders: answer.orders.map((order) => ({ ...order, provider_id: providerId })),
    critical_settings_change_timestamp: answer.critical_settings_change_timestamp,
    current_server_timestamp: answer.current_server_timestamp,
    provider_activity_statuses_for_polling: status ? { [providerId]: status } : {},
    scheduled_status_to_active_timestamps: { [providerId]: answer.scheduled_status_to_active_timestamp },
    provider_active_triggered_action_ids: { [providerId]: answer.active_triggered_action_ids },
  };
};

/** A group account has an operation of its own. */
const ask = async (
  ordersPerProvider: OrdersPerProvider,
  timeout: number,
  { deliveryProviderClient: { deliveryProviderApp, deliveryPolling } }: AppApiClient,
): Promise<PollingResponse> => {
  const [only, ...others] = ordersPerProvider;
  if (!only || others.length > 0) {
    return deliveryProviderApp.pollForProviders({ requests_per_provider: ordersPerProvider }, { timeout });
  }
  return reshape(only.provider_id, await deliveryPolling.polling({ order_ids: only.order_ids }, { timeout }));
};

type Services = Pick<AppServices, 'apiClient' | 'config' | 'featureFlags'>;

export interface TimedPollingResponse {
  response: PollingResponse;
  timing: AnnouncePollingResponse['timing'];
}

/** Asks once, and measures by the device's clock. The request layer gives up after `timeout` milliseconds. */
const pollWithTimeout = async (ordersPerProvider: OrdersPerProvider, timeout: number, { apiClient }: Services) => {
  const start = Date.now();
  const response = await ask(ordersPerProvider, timeout, apiClient);
  const duration = Date.now() - start;
  const timing = {
    localTimeBeforeRequestEpochSeconds: Math.floor(start / 1000),
    serverTimeFromResponseEpochSeconds: response.current_server_timestamp,
    requestDurationSeconds: Math.floor(duration / 1000),
  };
  return { duration, answer: { response, timing } };
};

/** A poll may first have to wait for a new access token. Past that, it is lost, and the loop must not wait for ever. */
const LONGEST_SIGN_IN_MS = 90_000;

const correctClock = ({ timing }: TimedPollingResponse, { featureFlags }: Services) => {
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
        map(({ answer, duration }) => {
          limit = adaptToAnswer(limit, duration, config);
          correctClock(answer, services);
          return answer;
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
