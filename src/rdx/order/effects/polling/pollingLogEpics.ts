import type { Action } from '@reduxjs/toolkit';
import { ignoreElements, tap } from 'rxjs';
import type { AppLogService } from '@/diagnostics/appLog/AppLogService';
import { combineEpics } from '@/foundation/effects/combineEpics';
import { actionFilter } from '@/foundation/effects/operators';
import type { AppEpic } from '@/rdx/AppEpic';
import {
  pollingNotPossibleAction,
  startPollingAction,
  startPollingIfPossibleAction,
  stopPollingAction,
} from '@/rdx/order/actions';

type Creator<Made extends Action> = Parameters<typeof actionFilter<Made>>[0];

const logOn =
  <Made extends Action>(creator: Creator<Made>, write: (appLog: AppLogService, action: Made) => unknown): AppEpic =>
  (action$, _, { appLog }) =>
    action$.pipe(
      actionFilter(creator),
      tap((action) => write(appLog, action)),
      ignoreElements(),
    );

const stoppedPollingLog = logOn(stopPollingAction, (appLog) => appLog.pollingStopped());
const requestedPollingLog = logOn(startPollingIfPossibleAction, (appLog) => appLog.pollingRequested());
const startedPollingLog = logOn(startPollingAction, (appLog) => appLog.pollingStarted());
const preventedPollingLog = logOn(pollingNotPossibleAction, (appLog, { payload }) =>
  appLog.pollingRequestNotSatisfied(payload.conditions),
);

export const pollingLogEpics = combineEpics(
  stoppedPollingLog,
  requestedPollingLog,
  startedPollingLog,
  preventedPollingLog,
);
