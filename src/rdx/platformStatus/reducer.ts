import { createReducer } from '@reduxjs/toolkit';
import { Status } from '@/api/contract/enums/DpPlatformStatusNoAuthService';
import type { PlatformDialogContent as ApiDialogContent, PlatformStatus } from '@/api/contract/records/platform';
import {
  cleanupPlatformStatusAction,
  closeIncidentDialogAction,
  closeRecoveryDialogAction,
  updatePlatformStatusAsyncAction,
} from './actions';
import type { PlatformDialogContent, PlatformStatusSliceState } from './types';

const initialState: PlatformStatusSliceState = {
  updateRequestState: 'unset',
  status: Status.OPERATIONAL,
  isIncidentDialogShown: false,
  isRecoveryDialogShown: false,
  incidentBannerContent: null,
  incidentStatusDialogContent: null,
  incidentDialogContent: null,
  recoveryDialogContent: null,
};

const readDialog = (content: ApiDialogContent | undefined): PlatformDialogContent | null =>
  content ? { title: content.title, body: content.body, buttonLabel: content.button_label } : null;

const readContents = ({ app }: PlatformStatus) => ({
  incidentBannerContent: app.incident_banner_content ?? null,
  incidentStatusDialogContent: app.incident_status_dialog_content ?? null,
  incidentDialogContent: readDialog(app.incident_dialog_content),
  recoveryDialogContent: readDialog(app.recovery_dialog_content),
});

const takeAnswer = (state: PlatformStatusSliceState, answer: PlatformStatus) => {
  const wasNormal = state.status === Status.OPERATIONAL;
  const isNormal = answer.status === Status.OPERATIONAL;
  Object.assign(state, { updateRequestState: 'success', status: answer.status }, readContents(answer));
  // A dialog opens only when an incident begins or ends; until then it stays as staff left it.
  if (wasNormal === isNormal) return;
  state.isIncidentDialogShown = !isNormal && state.incidentDialogContent !== null;
  state.isRecoveryDialogShown = isNormal && state.recoveryDialogContent !== null;
};

export const platformStatusReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(updatePlatformStatusAsyncAction.request, (state) => {
      state.updateRequestState = 'waiting';
    })
    .addCase(updatePlatformStatusAsyncAction.success, (state, { payload }) => takeAnswer(state, payload))
    .addCase(updatePlatformStatusAsyncAction.failure, (state) => {
      state.updateRequestState = 'failure';
    })
    .addCase(closeIncidentDialogAction, (state) => {
      state.isIncidentDialogShown = false;
    })
    .addCase(closeRecoveryDialogAction, (state) => {
      state.isRecoveryDialogShown = false;
    })
    .addCase(cleanupPlatformStatusAction, () => initialState),
);
