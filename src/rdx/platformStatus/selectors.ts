import { Status } from '@/api/contract/enums/DpPlatformStatusNoAuthService';
import type { RootState } from '@/rdx/allReducers';

export const selectPlatformStatus = ({ platformStatus }: RootState) => platformStatus.status;

export const selectIsIncidentOngoing = (state: RootState) => selectPlatformStatus(state) !== Status.OPERATIONAL;

export const selectIncidentBannerContent = ({ platformStatus }: RootState) => platformStatus.incidentBannerContent;

export const selectIncidentStatusDialogContent = ({ platformStatus }: RootState) =>
  platformStatus.incidentStatusDialogContent;

export const selectIsIncidentDialogShown = ({ platformStatus }: RootState) => platformStatus.isIncidentDialogShown;

export const selectIncidentDialogContent = ({ platformStatus }: RootState) => platformStatus.incidentDialogContent;

export const selectIsRecoveryDialogShown = ({ platformStatus }: RootState) => platformStatus.isRecoveryDialogShown;

export const selectRecoveryDialogContent = ({ platformStatus }: RootState) => platformStatus.recoveryDialogContent;
