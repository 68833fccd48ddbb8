/*
 * Collects the app version, OS version, session id, language and current time that describe the
 * device in analytics. Everything is read anew at each call, so the timestamp tells when the
 * properties were collected, and a missing session id is replaced by a string.
 */
import type { DeviceProperties } from '@/api/contract/records/analyticsEvents';
import { config } from '@/config';
import { getDeviceOSVersion } from '@/foundation/device/deviceQueries';
import { appInformation } from '@/platform/appInformation';
import type { RootState } from '@/rdx/allReducers';
import { selectAppOrDeviceLocale } from '@/rdx/locales/slice';
import { selectSessionId } from '@/rdx/session/selectors';

export const getDeviceProperties = (state: RootState): DeviceProperties => ({
  version: config.version,
  verbose_app_version: appInformation.verboseVersion,
  device_os_version: getDeviceOSVersion(),
  session_id: selectSessionId(state) ?? '',
  language: selectAppOrDeviceLocale(state),
  device_local_epoch_timestamp_millis: TarvAdjustedDate.now(),
});
