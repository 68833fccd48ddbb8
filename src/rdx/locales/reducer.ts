import { createReducer } from '@reduxjs/toolkit';
import { fetchLocalesAsyncAction, setAppLocaleAsyncAction } from './actions';
import type { LocalesSliceState } from './types';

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
