import { getDeviceCountry } from '@/foundation/device/deviceQueries';
import { appInformation } from '@/platform/appInformation';
import type { RootState } from '@/rdx/allReducers';
import { selectAppVersion } from '@/rdx/appVersion/slice';
import { selectAppOrDeviceLocale } from '@/rdx/locales/slice';
import { selectSessionId } from '@/rdx/session/selectors';
import { selectDevicePublicInfo } from '@/rdx/system/selectorsOfDevice';

/** Positive west of Greenwich, as the platform expects it. */
const getTimezoneOffsetInSeconds = () => new Date().getTimezoneOffset() * 60;

/** The parameters of every request to the platform, in this order. Not memoised, because some are read from the device. */
export const selectStandardRequestParams = (state: RootState) => ({
  version: selectAppVersion(),
  app_version: appInformation.version,
  language: selectAppOrDeviceLocale(state),
  country: getDeviceCountry(),
  timezone_offset_in_seconds: String(getTimezoneOffsetInSeconds()),
  session_id: selectSessionId(state) ?? '',
  verbose_app_version: appInformation.verboseVersion,
  ...selectDevicePublicInfo(state),
});
