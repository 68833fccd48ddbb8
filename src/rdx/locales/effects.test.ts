import { AppApiClient } from '@/api/AppApiClient';
import { config } from '@/config';
import { TranslationsService } from '@/foundation/translations/TranslationsService';
import { keyValueStore } from '@/platform/keyValueStore/index.fake';
import { fetchOrdersAsyncAction, updatePollingMap } from '@/rdx/order/actions';
import { fetchProviderInactiveStateReasonsAsyncAction, getProviderProfileAsyncAction } from '@/rdx/provider/actions';
import { startStore } from '@/rdx/testing/startStore';
import { localesEpic } from './effects';
import {
  fetchLocalesAsyncAction,
  selectAppLocale,
  selectAppLocaleSettingState,
  selectLocales,
  selectLocalesFetchingState,
  setAppLocaleAsyncAction,
} from './slice';

const settle = () => new Promise(setImmediate);

const start = (translations = new TranslationsService()) => {
  const apiClient = new AppApiClient({ apiBaseUrl: 'http://127.0.0.1' });
  return { apiClient, ...startStore(localesEpic, { apiClient, translations, config }) };
};

const supported = ['en-US', 'et-EE', 'lv-LV'].map((locale) => ({ locale, name: locale }));

const profileWith = (locale: string | null) => ({ city_id: 1, username: 'cafe', locale, price_format_setting: null });

beforeEach(() => keyValueStore.items.clear());
afterEach(() => jest.useRealTimers());

it.each([
  ["the profile's rather than the stored one", supported, 'et-EE', 'lv-LV', 'et-EE'],
  ["the stored one, if the platform doesn't support the profile's", supported, 'fi-FI', 'lv-LV', 'lv-LV'],
  ['the stored one, if the profile has none', supported, null, 'lv-LV', 'lv-LV'],
  ['English, if the platform lists no language', [], 'et-EE', 'lv-LV', 'en-US'],
  ['the stored one, if the list could not be fetched', undefined, 'et-EE', 'lv-LV', 'lv-LV'],
])('a profile brings the language: %s', async (_case, locales, ofProfile, stored, expected) => {
  keyValueStore.items.set('TarvDeliveryProvider.languageLocale', stored);
  const { dispatch, getState } = start();
  if (locales) dispatch(fetchLocalesAsyncAction.success({ locales }));
  dispatch(getProviderProfileAsyncAction.success(profileWith(ofProfile), { isAutomaticFetch: true }));
  await settle();
  expect(selectAppLocale(getState())).toBeUndefined();
  dispatch(getProviderProfileAsyncAction.success(profileWith(ofProfile), { isAutomaticFetch: false }));
  await settle();
  expect([selectAppLocale(getState()), selectAppLocaleSettingState(getState())]).toEqual([expected, 'success']);
});

it('after a change of language, texts of the platform are fetched again', async () => {
  const { dispatch, actions } = start();
  const choose = async (appLocale: string) => {
    actions.length = 0;
    dispatch(setAppLocaleAsyncAction.request({ appLocale }));
    await settle();
    return actions.slice(2);
  };
  const reasons = (locale: string) => fetchProviderInactiveStateReasonsAsyncAction.request({ locale });
  expect(await choose('et-EE')).toEqual([reasons('et-EE')]);

  const states = { order_state: 'waiting_preparation', provider_state: 'accepted' } as const;
  const order = { order_id: 7, provider_id: 3, version: 1, courier: null, ...states };
  dispatch(updatePollingMap({ 7: { ...order, order_preparation_eta_behaviour: { do_hide_order: false } } }));
  const ordersPerProvider = [{ provider_id: 3, order_ids: [7] }];
  expect(await choose('lv-LV')).toEqual([fetchOrdersAsyncAction.request({ ordersPerProvider }), reasons('lv-LV')]);
});

it('the list is requested twice at most, and stays the same after a failure', async () => {
  jest.useFakeTimers();
  const { apiClient, dispatch, getState } = start();
  const ask = jest.spyOn(apiClient.deliveryProviderClient.deliveryProviderAppNoAuth, 'getAppLocales2');
  const request = async () => {
    dispatch(fetchLocalesAsyncAction.request());
    await jest.advanceTimersByTimeAsync(3000);
    return [selectLocales(getState()), selectLocalesFetchingState(getState())];
  };
  ask.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce({ locales: supported });
  expect(await request()).toEqual([supported, 'success']);
  // With an empty record instead, the request would have a body.
  expect(ask.mock.calls.map(([fields]) => fields)).toEqual([undefined, undefined]);
  ask.mockRejectedValue(new Error('offline'));
  expect(await request()).toEqual([supported, 'failure']);
});
