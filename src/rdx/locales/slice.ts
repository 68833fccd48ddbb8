import { createReducer } from '@reduxjs/toolkit';
import type { AppLocales } from '@/api/contract/records/start';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import { getDeviceLocale } from '@/foundation/device/deviceQueries';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { RootState } from '@/rdx/allReducers';

/** A language that the platform supports: its tag, such as "en-US", and its name in the language list. */
export type SupportedLocale = AppLocales['locales'][number];

interface LocalesSliceState {
  locales: SupportedLocale[];
  localesFetchingState: NetworkRequestState;
  /** The locale that was requested last. Undefined after a start until one is chosen. */
  appLocale?: string;
  appLocaleSettingState: NetworkRequestState;
  /** The last failure of either request; never cleared. */
  error?: unknown;
}

export const fetchLocalesAsyncAction = createAsyncAction<void, AppLocales>('@locales/REQUEST_LOCALES');

export const setAppLocaleAsyncAction = createAsyncAction<{ appLocale: string }, { appLocale: string }>(
  '@locales/SET_APP_LOCALE',
);

const initialState: LocalesSliceState = { locales: [], localesFetchingState: 'unset', appLocaleSettingState: 'unset' };

export const localesReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(setAppLocaleAsyncAction.request, (state, { payload }) => {
      state.appLocale = payload.appLocale;
      state.appLocaleSettingState = 'waiting';
    })
    .addCase(setAppLocaleAsyncAction.success, (state) => {
      state.appLocaleSettingState = 'success';
    })
    .addCase(setAppLocaleAsyncAction.failure, (state, { payload }) => {
      state.error = payload;
      state.appLocaleSettingState = 'failure';
    })
    .addCase(fetchLocalesAsyncAction.request, (state) => {
      state.localesFetchingState = 'waiting';
    })
    .addCase(fetchLocalesAsyncAction.success, (state, { payload }) => {
      state.locales = payload.locales;
      state.localesFetchingState = 'success';
    })
    .addCase(fetchLocalesAsyncAction.failure, (state, { payload }) => {
      state.error = payload;
      state.localesFetchingState = 'failure';
    }),
);

export const selectLocales = ({ locales }: RootState) => locales.locales;

export const selectLocalesFetchingState = ({ locales }: RootState) => locales.localesFetchingState;

export const selectAppLocale = ({ locales }: RootState) => locales.appLocale;

/** The locale that is sent to the platform: the device's until the app has its own. */
export const selectAppOrDeviceLocale = (state: RootState) => selectAppLocale(state) || getDeviceLocale();

export const selectAppLocaleSettingState = ({ locales }: RootState) => locales.appLocaleSettingState;
