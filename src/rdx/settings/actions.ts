import { createAction } from '@reduxjs/toolkit';

export const setEnableLongerStartPrepSoundAction = createAction<boolean>(
  '@settings/SET_ENABLE_LONGER_START_PREP_SOUND',
);
export const setMapSearchByAddressEnabledAction = createAction<boolean>('@settings/SET_IS_MAP_SEARCH_BY_ADDRESS');
export const setEnableDisplayingPreparationCompletionTimestampAction = createAction<boolean>(
  '@settings/SET_ENABLE_DISPLAYING_PREPARATION_COMPLETION_TIMESTAMP',
);
