import { getDeviceId, getDeviceMDMInfo } from '@/foundation/device/deviceIdentity';
import { deviceInfo } from '@/foundation/device/deviceInfo';
import { getDeviceLocale, getDeviceName, getDeviceOSVersion } from '@/foundation/device/deviceQueries';
import type { RootState } from '@/rdx/allReducers';
import { selectEntityName } from '@/rdx/provider/selectors';

const PLAY_STORES = ['com.android.vending', 'com.google.android.feedback'];

/** Facts about the device, which are sent with every request. */
export interface DevicePublicInfo {
  is_enrolled: '0' | '1';
  mdm_id?: string;
  mdm_is_managed?: '0' | '1';
  mdm_is_authorized?: '0' | '1';
  device_id: string;
  device_os_version: string;
  device_name: string;
  device_type: 'android';
  device_locale: string;
  isAppInstalledFromPlayMarket: boolean;
}

const toFlag = (value?: boolean): '0' | '1' => (value ? '1' : '0');

const selectPublicDeviceName = (state: RootState) => {
  const entityName = selectEntityName(state);
  if (entityName) return entityName;
  const deviceName = getDeviceName();
  return deviceName === 'unknown' ? (entityName ?? 'guest') : deviceName;
};

export const selectDevicePublicInfo = (state: RootState): DevicePublicInfo => {
  const mdmInfo = getDeviceMDMInfo();
  const device_id = getDeviceId(mdmInfo);
  const enrolment = mdmInfo.mdm_is_enrolled && {
    mdm_id: device_id,
    mdm_is_managed: toFlag(mdmInfo.mdm_is_managed),
    mdm_is_authorized: toFlag(mdmInfo.mdm_is_authorized),
  };
  return {
    is_enrolled: toFlag(mdmInfo.mdm_is_enrolled),
    ...enrolment,
    device_id,
    device_os_version: getDeviceOSVersion(),
    device_name: selectPublicDeviceName(state),
    device_type: 'android',
    device_locale: getDeviceLocale(),
    isAppInstalledFromPlayMarket: PLAY_STORES.includes(deviceInfo.auxInfo.appSource ?? ''),
  };
};
