import { createAction, createReducer } from '@reduxjs/toolkit';
import { getRecordKeys } from '@/foundation/collections/maps';
import type { RootState } from '@/rdx/allReducers';

/** The settings that staff can switch on and off, with the types of their actions. They are kept across restarts. */
const actionTypes = {
  enableLongerStartPrepSound: '@settings/SET_ENABLE_LONGER_START_PREP_SOUND',
  enableMapSearchByAddress: '@settings/SET_IS_MAP_SEARCH_BY_ADDRESS',
  enableDisplayingPreparationCompletionTimestamp: '@settings/SET_ENABLE_DISPLAYING_PREPARATION_COMPLETION_TIMESTAMP',
};

type Name = keyof typeof actionTypes;
export type SettingsSliceState = Record<Name, boolean>;

/** Creates a record with one value for each setting. */
export const forEachSetting = <Value>(create: (name: Name) => Value) =>
  Object.fromEntries(getRecordKeys(actionTypes).map((name) => [name, create(name)])) as Record<Name, Value>;

/** The selector and the action of each setting. */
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
