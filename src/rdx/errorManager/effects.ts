/*
 * Passes news from the action stream on to the error manager: when a session starts, which actions
 * to log and who the user is. Each epic here waits for its actions, calls the manager as a side
 * effect and drops the action, and errorManagerEpic runs beside them.
 */
import type { Action } from '@reduxjs/toolkit';
import { ignoreElements, tap } from 'rxjs';
import { errorManagerEpic } from '@/diagnostics/errorManager';
import { readBreadcrumbRules } from '@/diagnostics/errorManager/ActionRules';
import { getCrashReporterUser } from '@/diagnostics/errorManager/getCrashReporterUser';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import { fetchLoginInitializationInfo, warmUpProviderAppAsyncAction } from '@/rdx/app/actions';
import { getProviderInfosAsyncAction, updateProviderAvailabilityAsyncAction } from '@/rdx/provider/actions';

/**
 * A warm-up counts as soon as it is requested, a change of availability only once it has
 * succeeded. Without ignoreElements, the action would be dispatched again and come back to the
 * same filter without end.
 */
const startSessionEpic: AppEpic = (action$, _, { errorManager }) =>
  action$.pipe(
    actionFilter<Action>([warmUpProviderAppAsyncAction.request, updateProviderAvailabilityAsyncAction.success]),
    tap(() => errorManager.start()),
    ignoreElements(),
  );

const setBreadcrumbRulesEpic: AppEpic = (action$, _, { errorManager }) =>
  action$.pipe(
    actionFilter(fetchLoginInitializationInfo.success),
    tap(({ payload }) => {
      // Both lists come from this payload alone and both are set each time, so no rule of an
      // earlier info remains.
      const { blacklist, payloadList } = readBreadcrumbRules(payload.breadcrumb_actions);
      errorManager.setActionsToBlacklist(blacklist);
      errorManager.setActionsToIncludePayload(payloadList);
    }),
    ignoreElements(),
  );

/**
 * Runs after each success, so the user follows the latest provider infos.
 */
const setUserEpic: AppEpic = (action$, _, { errorManager }) =>
  action$.pipe(
    actionFilter(getProviderInfosAsyncAction.success),
    tap(({ payload }) => errorManager.setUserData(getCrashReporterUser(payload))),
    ignoreElements(),
  );

/** Informs the crash reporters about sessions, the user and the rules for the logging of actions. Emits no actions. */
export const appErrorManagerEpic: AppEpic = combineEpics(
  errorManagerEpic,
  startSessionEpic,
  setBreadcrumbRulesEpic,
  setUserEpic,
);
