import { createAction } from '@reduxjs/toolkit';
import type { PlatformStatus } from '@/api/contract/records/platform';
import { createAsyncAction } from '@/foundation/actions/createAsyncAction';

export const updatePlatformStatusAsyncAction = createAsyncAction<void, PlatformStatus>(
  '@platformStatus/UPDATE_PLATFORM_STATUS',
);
export const closeIncidentDialogAction = createAction('@platformStatus/CLOSE_ERROR_DIALOG');
export const closeRecoveryDialogAction = createAction('@platformStatus/CLOSE_RECOVERY_DIALOG');
export const cleanupPlatformStatusAction = createAction('@platformStatus/CLEANUP_PLATFORM_STATUS');
