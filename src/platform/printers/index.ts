import { requireOptionalNativeModule } from 'expo';
import { NativeModules, type Permission, PermissionsAndroid, Platform } from 'react-native';
import type { PrinterModules, SunmiExternalModule } from './contract';
import { createEpson, type EpsonDiscovery, type EpsonPrinting } from './epson';
import { logoBase64 } from './logoBase64';
import { createSunmiInner, type SunmiPrinting } from './sunmi';

const { ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION, BLUETOOTH_CONNECT, BLUETOOTH_SCAN } =
  PermissionsAndroid.PERMISSIONS;

/** The first version with the Bluetooth permissions. Older ones report them as denied for good. */
const ANDROID_12 = 31;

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
  Printer: createEpson(find<EpsonPrinting>('EscPosPrinter'), find<EpsonDiscovery>('EscPosPrinterDiscovery'), {
    order_printout_logo: logoBase64,
  }),
  SunmiInnerPrinterModule: createSunmiInner(find<SunmiPrinting>('SunmiPrinterLibrary')),
  get SunmiExternalPrinterModule() {
    return requireOptionalNativeModule<SunmiExternalModule>('SunmiExternalPrinter') ?? missingSunmiExternal;
  },
  permissions: {
    location: [ACCESS_COARSE_LOCATION, ACCESS_FINE_LOCATION],
    bluetooth: Number(Platform.Version) >= ANDROID_12 ? [BLUETOOTH_CONNECT, BLUETOOTH_SCAN] : [],
    request: (ids) => PermissionsAndroid.requestMultiple([...ids] as Permission[]),
  },
};
