import { makeUuid } from '@/foundation/makeUuid';
import { mmkvStorage } from '@/foundation/storage';
import { device } from '@/platform/device';
import { deviceInfo } from './deviceInfo';

const UNKNOWN = 'unknown';
const GENERATED_ID_KEY = 'madeUpDeviceId';

/** What the device management service (MDM) reports about the device. */
export interface DeviceMDMInfo {
  mdm_is_enrolled: boolean;
  mdm_is_authorized?: boolean;
  mdm_is_managed?: boolean;
  mdm_serial?: string;
  mdm_imei?: string;
  mdm_gsm_serial?: string;
  mdm_build_serial?: string;
}

export const getDeviceMDMInfo = (): DeviceMDMInfo => {
  const { isEnrolled, isManaged, serial, imei, gsmSerial, buildSerial } = deviceInfo.auxInfo;
  if (!isEnrolled) return { mdm_is_enrolled: false };
  if (serial === 'NOT_AUTHORIZED') return { mdm_is_enrolled: true, mdm_is_authorized: false };
  return {
    mdm_is_enrolled: true,
    mdm_is_authorized: true,
    mdm_is_managed: Boolean(isManaged),
    mdm_serial: serial ?? undefined,
    mdm_imei: imei ?? undefined,
    mdm_gsm_serial: gsmSerial ?? undefined,
    mdm_build_serial: buildSerial ?? undefined,
  };
};

let generatedId: string | undefined;

/** For devices without an id of their own. The id is stored, because the platform identifies sessions by the device id. */
const getGeneratedId = () => {
  generatedId ??= mmkvStorage.getString(GENERATED_ID_KEY);
  if (generatedId) return generatedId;
  generatedId = makeUuid();
  mmkvStorage.setString(GENERATED_ID_KEY, generatedId);
  return generatedId;
};

export const getDeviceUniqueId = () => {
  try {
    return device.getUniqueId() || getGeneratedId();
  } catch {
    return getGeneratedId();
  }
};

/** The id under which the platform knows this device. */
export const getDeviceId = (mdmInfo = getDeviceMDMInfo()): string => {
  const { serial, manufacturer, auxInfo } = deviceInfo;
  if (manufacturer === 'SUNMI' && auxInfo.sunmiSerial) return auxInfo.sunmiSerial;
  const fallbackId = serial === UNKNOWN ? getDeviceUniqueId() : serial;
  const { mdm_serial, mdm_build_serial, mdm_gsm_serial, mdm_imei } = mdmInfo;
  return mdm_serial || mdm_build_serial || mdm_gsm_serial || mdm_imei || fallbackId || UNKNOWN;
};
