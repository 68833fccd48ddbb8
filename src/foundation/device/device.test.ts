import { device } from '@/platform/device';
import type { CustomDeviceInfo } from '@/platform/device/contract';
import { getDeviceId, getDeviceMDMInfo, getDeviceUniqueId } from './deviceIdentity';
import { deviceInfo } from './deviceInfo';
import { emptyCustomDeviceInfo, getDevicePowerState, getVolumeLevels } from './deviceQueries';

const known = { ...deviceInfo };

afterEach(() => {
  Object.assign(deviceInfo, known);
  jest.restoreAllMocks();
});

const enrolled = { isEnrolled: 1, serial: '', buildSerial: 'build', gsmSerial: 'gsm' };

test.each<[string, string, Partial<CustomDeviceInfo>, string, string]>([
  ['a plain device', 'Test', {}, 'unknown', 'device-1'],
  ['a device with a serial', 'Test', {}, 'S1', 'S1'],
  ['an enrolled device', 'Test', enrolled, 'S1', 'build'],
  [
    'an enrolled device that hides its serial',
    'Test',
    { isEnrolled: 1, serial: 'NOT_AUTHORIZED' },
    'unknown',
    'device-1',
  ],
  ['a Sunmi device, enrolled or not', 'SUNMI', { ...enrolled, sunmiSerial: 'V2' }, 'S1', 'V2'],
  ['a Sunmi device without its own serial', 'SUNMI', { ...enrolled, sunmiSerial: '' }, 'S1', 'build'],
])('%s has an id', (_, manufacturer, auxInfo, serial, id) => {
  Object.assign(deviceInfo, { manufacturer, serial, auxInfo: { ...emptyCustomDeviceInfo, ...auxInfo } });
  expect(getDeviceId()).toBe(id);
});

test('a device that hides its serial is enrolled, but not authorised', () => {
  deviceInfo.auxInfo = { ...emptyCustomDeviceInfo, isEnrolled: 1, serial: 'NOT_AUTHORIZED' };
  expect(getDeviceMDMInfo()).toEqual({ mdm_is_enrolled: true, mdm_is_authorized: false });
});

test('a device without any id gets one, and keeps it', () => {
  jest.spyOn(device, 'getUniqueId').mockImplementation(() => {
    throw new Error('unknown');
  });
  const id = getDeviceUniqueId();
  expect(id).toMatch(/^[0-9a-f-]{36}$/);
  expect(getDeviceUniqueId()).toBe(id);
});

test('failing queries return neutral values', async () => {
  jest.spyOn(device, 'getVolumeLevel').mockRejectedValue(new Error('no module'));
  jest.spyOn(device, 'getPowerState').mockRejectedValue(new Error('no module'));
  expect(await getVolumeLevels()).toEqual({ media: null, ringTone: null, notification: null });
  expect(await getDevicePowerState()).toEqual({ batteryLevel: -1, batteryState: 'unknown', lowPowerMode: false });
});
