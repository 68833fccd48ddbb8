import { requireOptionalNativeModule } from 'expo';
import { NativeModules, type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { PrinterModules, SunmiExternalModule } from './contract';
import { createEpson, type EpsonDiscovery, type EpsonPrinting } from './epson';
import { logoBase64 } from './logoBase64';
import { createSunmiInner, type SunmiPrinting } from './sunmi';

const { ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION, BLUETOOTH_CONNECT, BLUETOOTH_SCAN } =
  PermissionsAndroid.PERMISSIONS;

/** Before Android 12, there were none. Apps needed access to the location to find Bluetooth printers. */
const hasBluetoothPermissions = Number(Platform.Version) >= 31;
const location = hasBluetoothPermissions ? [] : [ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION];
const bluetooth = hasBluetoothPermissions ? [BLUETOOTH_CONNECT, BLUETOOTH_SCAN] : [];

const mayUseBluetooth = async () =>
  (await Promise.all(bluetooth.map((id) => PermissionsAndroid.check(id)))).every(Boolean);

const NO_MODULE = 'This build has no module for such printers';
const refuse = async (): Promise<never> => {
  throw new Error(NO_MODULE);
};
const no = async () => false;

/** Native modules of libraries load when they are first read from `NativeModules`. */
const find =
  <Module>(name: string) =>
  (): Module => {
    const module = NativeModules[name];
    if (!module) throw new Error(NO_MODULE);
    return module;
  };

const missingSunmiExternal: SunmiExternalModule = {
  isConnected: no,
  printerInit: refuse,
  disconnectPrinter: refuse,
  setBTPrinter: async () => undefined,
  connect: no,
  printText: refuse,
  setBold: refuse,
  setAlignMode: refuse,
  printBitmap: refuse,
  sendRawData: refuse,
};

export const printerModules: PrinterModules = {
  // The app comes without Epson's library. docs/android.md explains how to add it.
  Printer: createEpson(
    find<EpsonPrinting>('EscPosPrinter'),
    find<EpsonDiscovery>('EscPosPrinterDiscovery'),
    { order_printout_logo: logoBase64 },
    mayUseBluetooth,
  ),
  SunmiInnerPrinterModule: createSunmiInner(find<SunmiPrinting>('SunmiPrinterLibrary')),
  get SunmiExternalPrinterModule() {
    return requireOptionalNativeModule<SunmiExternalModule>('SunmiExternalPrinter') ?? missingSunmiExternal;
  },
  permissions: {
    location,
    bluetooth,
    request: (ids) => PermissionsAndroid.requestMultiple([...ids] as Permission[]),
  },
};
