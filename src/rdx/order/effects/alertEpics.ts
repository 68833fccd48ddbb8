import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';

/** Decides which order alert shows, and what follows when it comes and goes. */
export const orderAlertEpics: AppEpic = combineEpics();
