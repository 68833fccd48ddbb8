import type { RootState } from '@/rdx/allReducers';

export const selectEnableLongerStartPrepSound = ({ settings }: RootState) =>
  settings.enableLongerStartPrepSound === true;

export const selectIsMapSearchByAddressEnabled = ({ settings }: RootState) =>
  settings.enableMapSearchByAddress === true;

export const selectEnableDisplayingPreparationCompletionTimestamp = ({ settings }: RootState) =>
  settings.enableDisplayingPreparationCompletionTimestamp === true;
