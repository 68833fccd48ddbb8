import { EMPTY, filter, map, mergeMap, of, switchMap } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import { toOutcomeAction } from '@/foundation/effects/toOutcomeAction';
import { logger } from '@/foundation/logger';
import { pause } from '@/foundation/pause';
import type { AppEpic } from '@/rdx/AppEpic';
import type { RootState } from '@/rdx/allReducers';
import { fetchOrdersAsyncAction } from '@/rdx/order/actions';
import { selectActiveOrderIdsPerProvider } from '@/rdx/order/selectors';
import { fetchProviderInactiveStateReasonsAsyncAction, getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { selectProfileLocale } from '@/rdx/provider/selectors/infos';
import {
  fetchLocalesAsyncAction,
  type SupportedLocale,
  selectLocales,
  selectLocalesFetchingState,
  setAppLocaleAsyncAction,
} from './slice';

/** The first candidate that the platform supports. */
const getLocaleThatSupportedByApp = (
  supported: readonly SupportedLocale[] | undefined,
  candidates: readonly string[],
) => candidates.find((candidate) => supported?.some(({ locale }) => locale === candidate));

const setLocaleEpic: AppEpic = (action$, _, { translations }) =>
  action$.pipe(
    actionFilter(setAppLocaleAsyncAction.request),
    switchMap(({ payload }) =>
      toOutcomeAction(
        { success: () => setAppLocaleAsyncAction.success(payload), failure: setAppLocaleAsyncAction.failure },
        () => translations.setAppLocale(payload.appLocale),
      ),
    ),
  );

/** The platform translates orders, so the open ones have to be fetched again. */
const updateOrderDetailsOnLocaleChangeEpic: AppEpic = (action$, state$) =>
  action$.pipe(
    actionFilter(setAppLocaleAsyncAction.success),
    mergeMap(() => {
      const ordersPerProvider = selectActiveOrderIdsPerProvider(state$.value);
      return ordersPerProvider.length > 0 ? of(fetchOrdersAsyncAction.request({ ordersPerProvider })) : EMPTY;
    }),
  );

const FIRST_TIMEOUT_MS = 5000;
const PAUSE_BEFORE_RETRY_MS = 3000;

/** The login screen waits for the list, so the first request has a short timeout. The retry has the full one. */
const fetchLocalesEpic: AppEpic = (action$, _, { apiClient }) => {
  const fetchLocales = (timeout?: number) =>
    apiClient.deliveryProviderClient.deliveryProviderAppNoAuth.getAppLocales2(undefined, { timeout });
  const retry = () => pause(PAUSE_BEFORE_RETRY_MS).then(() => fetchLocales());
  return action$.pipe(
    actionFilter(fetchLocalesAsyncAction.request),
    switchMap(() => toOutcomeAction(fetchLocalesAsyncAction, () => fetchLocales(FIRST_TIMEOUT_MS).catch(retry))),
  );
};

/** The profile's language takes precedence over the one that was chosen on this device, if the platform supports it. */
const setLocaleFromProfileEpic: AppEpic = (action$, state$, { translations, config }) => {
  const chooseLocale = async (state: RootState) => {
    try {
      const deviceChoice = await translations.getAppLocale();
      const supported = selectLocales(state);
      // If the list could not be fetched, the language stays the same.
      if (supported.length === 0 && selectLocalesFetchingState(state) !== 'success') return deviceChoice;
      const candidates = [selectProfileLocale(state) ?? '', deviceChoice];
      return getLocaleThatSupportedByApp(supported, candidates) ?? config.defaultLocale;
    } catch (error) {
      logger.error('Failed to get app locale.', error, 'xhrRes');
      return config.defaultLocale;
    }
  };
  return action$.pipe(
    actionFilter(getProviderProfileAsyncAction.success),
    filter(({ meta }) => !meta.isAutomaticFetch),
    switchMap(() => chooseLocale(state$.value)),
    map((appLocale) => setAppLocaleAsyncAction.request({ appLocale })),
  );
};

const updateInactiveReasonsOnLocaleChangeEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(setAppLocaleAsyncAction.success),
    map(({ payload }) => fetchProviderInactiveStateReasonsAsyncAction.request({ locale: payload.appLocale })),
  );

export const localesEpic = combineEpics(
  setLocaleEpic,
  updateOrderDetailsOnLocaleChangeEpic,
  fetchLocalesEpic,
  setLocaleFromProfileEpic,
  updateInactiveReasonsOnLocaleChangeEpic,
);
