import { createAction, createReducer } from '@reduxjs/toolkit';
import { getRecordKeys } from '@/foundation/collections/maps';
import type { RootState } from '@/rdx/allReducers';

/** What staff switch on and off, kept over restarts, and the type of the action that does it. */
const actionTypes = {
  enableLongerStartPrepSound: '@settings/SET_ENABLE_LONGER_START_PREP_SOUND',
  enableMapSearchByAddress: '@settings/SET_IS_MAP_SEARCH_BY_ADDRESS',
  enableDisplayingPreparationCompletionTimestamp: '@settings/SET_ENABLE_DISPLAYING_PREPARATION_COMPLETION_TIMESTAMP',
};

type Name = keyof typeof actionTypes;
export type SettingsSliceState = Record<Name, boolean>;

/** One value for each setting. */
export const forEachSetting = <Value>(create: (name: Name) => Value) =>
  Object.fromEntries(getRecordKeys(actionTypes).map((name) => [name, create(name)])) as Record<Name, Value>;

/** How each setting is read and changed. */
export const Settings = forEachSetting((name) => ({
  select: (state: RootState) => state.settings[name],
  set: createAction<boolean>(actionTypes[name]),
}));

export const settingsReducer = createReducer(
  forEachSetting(() => false),
  (builder) => {
    for (const name of getRecordKeys(Settings)) {
      builder.addCase(Settings[name].set, (state, { payload }) => {
        state[name] = payload;
      });
    }
  },
);
