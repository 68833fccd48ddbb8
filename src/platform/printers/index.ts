import { requireOptionalNativeModule } from 'expo';
import { type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { EpsonModule, PrinterModules, SunmiExternalModule, SunmiInnerModule } from './contract';
import { missingEpson, missingSunmiExternal, missingSunmiInner } from './missingModules';

const { ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION, BLUETOOTH_CONNECT, BLUETOOTH_SCAN } =
  PermissionsAndroid.PERMISSIONS;

/** The first Android that knows the Bluetooth permissions; an older one would refuse them for good. */
const ANDROID_12 = 31;

export const printerModules: PrinterModules = {
  Printer: requireOptionalNativeModule<EpsonModule>('Printer') ?? missingEpson,
  SunmiInnerPrinterModule: requireOptionalNativeModule<SunmiInnerModule>('SunmiInnerPrinter') ?? missingSunmiInner,
  SunmiExternalPrinterModule:
    requireOptionalNativeModule<SunmiExternalModule>('SunmiExternalPrinter') ?? missingSunmiExternal,
  permissions: {
    location: [ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION],
    bluetooth: Number(Platform.Version) >= ANDROID_12 ? [BLUETOOTH_CONNECT, BLUETOOTH_SCAN] : [],
    request: (ids) => PermissionsAndroid.requestMultiple([...ids] as Permission[]),
  },
};
