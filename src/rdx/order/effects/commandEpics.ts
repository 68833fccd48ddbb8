import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';

/** Carries out what staff, or the app by itself, do with an order. */
export const orderCommandEpics: AppEpic = combineEpics();
