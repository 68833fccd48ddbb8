import { map } from 'rxjs';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { cleanupStoreAction } from '@/rdx/system/slice';
import { cleanupOrderHistoryAction } from '../actions';

/** The next account must not see the last one's orders. */
export const cleanupEpic: AppEpic = (action$) =>
  action$.pipe(
    actionFilter(cleanupStoreAction),
    map(() => cleanupOrderHistoryAction()),
  );
