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

/** A new stretch of work is a new session of crash reports. */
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
      const { blacklist, payloadList } = readBreadcrumbRules(payload.breadcrumb_actions);
      errorManager.setActionsToBlacklist(blacklist);
      errorManager.setActionsToIncludePayload(payloadList);
    }),
    ignoreElements(),
  );

const setUserEpic: AppEpic = (action$, _, { errorManager }) =>
  action$.pipe(
    actionFilter(getProviderInfosAsyncAction.success),
    tap(({ payload }) => errorManager.setUserData(getCrashReporterUser(payload))),
    ignoreElements(),
  );

/** Keeps the crash reporters up to date. Every action is dealt with at once, and none is emitted. */
export const appErrorManagerEpic: AppEpic = combineEpics(
  errorManagerEpic,
  startSessionEpic,
  setBreadcrumbRulesEpic,
  setUserEpic,
);
