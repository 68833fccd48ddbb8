import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';

export const cashEpics: AppEpic = combineEpics();
