import type { PinFailure } from '@/rdx/accountRecovery/slice';
import type { RootState } from '@/rdx/allReducers';
import { selectDevicePublicInfo } from '@/rdx/system/selectorsOfDevice';
import { guardIsInvalidPinServerResponseError } from '../guardIsInvalidPinServerResponseError';

/** The platform knows by the device whose PIN it is: no request but the first names an account. */
export const selectDevice = (state: RootState) => ({ device_id: selectDevicePublicInfo(state).device_id });

export const toPinFailure = (error: unknown): PinFailure => ({
  error,
  isPinInvalid: guardIsInvalidPinServerResponseError(error),
});
