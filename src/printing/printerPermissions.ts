import { getDeviceBrand, isSunmiV2ProDevice } from '@/foundation/device/deviceQueries';
import { runtimePermissions } from '@/platform/permissions';
import { printerModules } from '@/platform/printers';

const isGranted = async (id: string) => {
  const statuses = await runtimePermissions.check([id]).catch(() => null);
  return statuses?.[id] === 'granted';
};

/** True when printers may be searched for and reached. Staff are asked for what is missing, all at once. */
export const requestPrinterPermissions = async () => {
  const { location, bluetooth, request } = printerModules.permissions;
  const needed = isSunmiV2ProDevice() ? location : [...location, ...bluetooth];
  const granted = await Promise.all(needed.map(isGranted));
  if (granted.every(Boolean)) return true;

  const answers = await request(needed);
  // A Sunmi device reaches its own printer without Bluetooth, so that it may be refused for good there.
  const isDispensable = (id: string) => getDeviceBrand() === 'SUNMI' && bluetooth.includes(id);
  return needed.every((id) => answers[id] === 'granted' || (answers[id] === 'never_ask_again' && isDispensable(id)));
};
