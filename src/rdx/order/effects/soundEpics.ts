import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';

/** Plays and stops what the order engine wants to be heard. */
export const orderSoundEpics: AppEpic = combineEpics();
