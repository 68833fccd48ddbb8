import type { RootState } from '@/rdx/allReducers';

export const selectLocales = ({ locales }: RootState) => locales.locales;

export const selectLocalesFetchingState = ({ locales }: RootState) => locales.localesFetchingState;

export const selectAppLocale = ({ locales }: RootState) => locales.appLocale;

export const selectAppLocaleSettingState = ({ locales }: RootState) => locales.appLocaleSettingState;
