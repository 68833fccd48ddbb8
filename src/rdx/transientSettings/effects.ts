/*
 * Translates the cleanup of the whole store into the cleanup of this slice, so that the selected
 * settings entry does not outlive it.
 */
import { map } from 'rxjs';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { cleanupSettingsAction } from './slice';

export const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    map(() => cleanupSettingsAction()),
  );

export const transientSettingsEpic = combineEpics(cleanupEpic);
