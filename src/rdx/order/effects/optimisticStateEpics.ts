import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';

/** Follows a command that succeeded until the polls show its effect. */
export const optimisticStateEpics: AppEpic = combineEpics();
