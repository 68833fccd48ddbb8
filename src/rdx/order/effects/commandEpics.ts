import { combineEpics } from '@/foundation/effects/combineEpics';
import type { AppEpic } from '@/rdx/AppEpic';
import { muteOrderFeedbackInfoUpdateEpic } from './commands/muteOrderFeedbackInfoUpdateEpic';
import { runOrderCommandEpic } from './commands/runOrderCommandEpic';
import { updateOrderAfterBackendRequestAction } from './commands/updateOrderAfterBackendRequestAction';

/** Carries out what staff, or the app by itself, do with an order. */
export const orderCommandEpics: AppEpic = combineEpics(
  runOrderCommandEpic,
  updateOrderAfterBackendRequestAction,
  muteOrderFeedbackInfoUpdateEpic,
);
