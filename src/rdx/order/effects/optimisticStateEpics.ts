import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { clearStaleOrderStateTransitionErrorsEpic } from './optimisticState/clearStaleOrderStateTransitionErrorsEpic';
import { confirmOrderStateChangeEpic } from './optimisticState/confirmOrderStateChangeEpic';
import { fetchOrderAndSetOptimisticStateEpic } from './optimisticState/fetchOrderAndSetOptimisticStateEpic';
import { logOrderETAEpic } from './optimisticState/logOrderETAEpic';

/** Follows a command that succeeded until the polls show its effect. */
export const optimisticStateEpics: AppEpic = combineEpics(
  confirmOrderStateChangeEpic,
  fetchOrderAndSetOptimisticStateEpic,
  clearStaleOrderStateTransitionErrorsEpic,
  logOrderETAEpic,
);
