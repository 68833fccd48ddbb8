import { createAction, createReducer } from '@reduxjs/toolkit';
import { Status } from '@/api/contract/enums/DpPlatformStatusNoAuthService';
import type { PlatformDialogContent as ApiDialogContent, PlatformStatus } from '@/api/contract/records/platform';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';
import type { NetworkRequestState } from '@/foundation/types/NetworkRequestState';
import type { RootState } from '@/rdx/allReducers';

/** One text in several languages, by locale. */
type TextByLocale = Record<string, string>;

export interface PlatformTextContent {
  text: TextByLocale;
}

export interface PlatformDialogContent {
  title: TextByLocale;
  body: TextByLocale;
  buttonLabel: TextByLocale;
}

/** The status of the platform in this city, and its texts about incidents. */
interface PlatformStatusSliceState {
  updateRequestState: NetworkRequestState;
  status: string;
  isIncidentDialogShown: boolean;
  isRecoveryDialogShown: boolean;
  incidentBannerContent: PlatformTextContent | null;
  incidentStatusDialogContent: PlatformTextContent | null;
  incidentDialogContent: PlatformDialogContent | null;
  recoveryDialogContent: PlatformDialogContent | null;
}

export const updatePlatformStatusAsyncAction = createAsyncAction<void, PlatformStatus>(
  '@platformStatus/UPDATE_PLATFORM_STATUS',
);
export const closeIncidentDialogAction = createAction('@platformStatus/CLOSE_ERROR_DIALOG');
export const closeRecoveryDialogAction = createAction('@platformStatus/CLOSE_RECOVERY_DIALOG');
export const cleanupPlatformStatusAction = createAction('@platformStatus/CLEANUP_PLATFORM_STATUS');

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

const applyStatus = (state: PlatformStatusSliceState, response: PlatformStatus) => {
  const wasNormal = state.status === Status.OPERATIONAL;
  const isNormal = response.status === Status.OPERATIONAL;
  Object.assign(state, { updateRequestState: 'success', status: response.status }, readContents(response));
  // Dialogs open only when an incident begins or ends. Updates in between don't reopen a closed dialog.
  if (wasNormal === isNormal) return;
  state.isIncidentDialogShown = !isNormal && state.incidentDialogContent !== null;
  state.isRecoveryDialogShown = isNormal && state.recoveryDialogContent !== null;
};

export const platformStatusReducer = createReducer(initialState, (builder) =>
  builder
    .addCase(updatePlatformStatusAsyncAction.request, (state) => {
      state.updateRequestState = 'waiting';
    })
    .addCase(updatePlatformStatusAsyncAction.success, (state, { payload }) => applyStatus(state, payload))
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

export const selectPlatformStatus = ({ platformStatus }: RootState) => platformStatus.status;

export const selectIsIncidentOngoing = (state: RootState) => selectPlatformStatus(state) !== Status.OPERATIONAL;

export const selectIncidentBannerContent = ({ platformStatus }: RootState) => platformStatus.incidentBannerContent;

export const selectIncidentStatusDialogContent = ({ platformStatus }: RootState) =>
  platformStatus.incidentStatusDialogContent;

export const selectIsIncidentDialogShown = ({ platformStatus }: RootState) => platformStatus.isIncidentDialogShown;

export const selectIncidentDialogContent = ({ platformStatus }: RootState) => platformStatus.incidentDialogContent;

export const selectIsRecoveryDialogShown = ({ platformStatus }: RootState) => platformStatus.isRecoveryDialogShown;

export const selectRecoveryDialogContent = ({ platformStatus }: RootState) => platformStatus.recoveryDialogContent;
