import { getDeviceLocale } from '@/foundation/device/deviceQueries';
import type { RootState } from '@/rdx/allReducers';

export const selectLocales = ({ locales }: RootState) => locales.locales;

export const selectLocalesFetchingState = ({ locales }: RootState) => locales.localesFetchingState;

export const selectAppLocale = ({ locales }: RootState) => locales.appLocale;

/** What the platform is told: the device's own until the app has one. */
export const selectAppOrDeviceLocale = (state: RootState) => selectAppLocale(state) || getDeviceLocale();

export const selectAppLocaleSettingState = ({ locales }: RootState) => locales.appLocaleSettingState;
