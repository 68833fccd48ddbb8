/*
 * Joins the polling epics into one: the loop with its start and resume, the upkeep of the polling
 * map, and the logging. Other code needs to register only this combined epic.
 */
import { combineEpics } from '@/foundation/effects/combineEpics';
import { pollingOrderEpic, resumePollingEpic, startPollingSuggestionEpic, updatePollingMapEpic } from './loopEpics';
import { preventedPollingLog, requestedPollingLog, startedPollingLog, stoppedPollingLog } from './pollingLogEpics';
import { updatePollingMapOnFailedOrdersDissmisalEpic } from './updatePollingMapOnFailedOrdersDissmisalEpic';

export const orderPollingEpics = combineEpics(
  updatePollingMapOnFailedOrdersDissmisalEpic,
  updatePollingMapEpic,
  startPollingSuggestionEpic,
  resumePollingEpic,
  pollingOrderEpic,
  stoppedPollingLog,
  requestedPollingLog,
  startedPollingLog,
  preventedPollingLog,
);
