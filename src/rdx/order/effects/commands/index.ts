import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { clearStaleErrorsEpic } from './clearStaleErrorsEpic';
import { countMutedOrderEpic } from './cookingTimeFeedback';
import { logOrderETAEpic } from './logOrderETAEpic';
import { runOrderCommandEpic } from './runOrderCommandEpic';

/**
 * What staff, or the app by itself, do with an order. A command is run and sent, its order followed until the platform's
 * answers agree, and then freed for the next one.
 */
export const orderCommandEpics: AppEpic = combineEpics(
  runOrderCommandEpic,
  clearStaleErrorsEpic,
  countMutedOrderEpic,
  logOrderETAEpic,
);
