import { deviceInfo } from '@/foundation/device/deviceInfo';
import { getDevicePowerState, getScreenResolution, getVolumeLevels } from '@/foundation/device/deviceQueries';
import { getCurrentUpdateVersion } from '@/foundation/storage';
import { Symbols } from '@/foundation/texts/Symbols';
import { blobRegistry } from '@/platform/blobRegistry';
import { device } from '@/platform/device';
import { memory } from '@/platform/memory';
import { networkState } from '@/platform/network';
import type { RootState } from '@/rdx/allReducers';
import { selectFeatureFlags } from '@/rdx/flags/selectors';
import {
  selectActivePrinter,
  selectIsAutomaticPrintingEnabledInSettings,
  selectIsCategoryNamePrintingEnabledInSettings,
  selectIsOptionPrefixEnabledInSettings,
  selectIsPrintingEnabledInSettings,
} from '@/rdx/printer/selectors';
import { Settings } from '@/rdx/settings/slice';
import { selectApplicationStartTime, selectLocalTimeMinusServerTimeSeconds } from '@/rdx/system/selectors';
import type { PermissionsService } from '@/services/permissions/PermissionsService';
import { getBlobRegistrySizeType, getDeviceTimeError } from './classes';

const MOST_BLOBS = 100;

const readDevice = async (permissionsService: PermissionsService) => {
  const [powerState, volumeLevels, memoryUsage, permissions, network] = await Promise.all([
    getDevicePowerState(),
    getVolumeLevels(),
    memory.getMemoryUsage(),
    permissionsService.checkAll(),
    networkState.getConnectionDetails(),
  ]);
  const permissionStatuses = [...permissions.values()].map(({ id, status }) => [id, status]);
  return { powerState, volumeLevels, memoryUsage, permissions: Object.fromEntries(permissionStatuses), network };
};

const getDeviceFacts = () => ({
  buildNumber: deviceInfo.buildNumber,
  serialNumber: deviceInfo.serial,
  deviceModel: deviceInfo.model,
  deviceBrand: deviceInfo.brand,
  deviceManufacturer: deviceInfo.manufacturer,
  deviceType: deviceInfo.type,
  colorScheme: device.getColorScheme(),
});

const getBlobRegistryInfo = () => {
  const blobRegistrySize = blobRegistry.getSize();
  return {
    blobRegistrySize,
    blobRegistryWarning: blobRegistrySize > MOST_BLOBS,
    blobRegistrySizeType: getBlobRegistrySizeType(blobRegistrySize),
  };
};

export const getPrinterDeviceInfo = (state: RootState) => {
  const printer = selectActivePrinter(state);
  return {
    is_printer_enabled: selectIsPrintingEnabledInSettings(state),
    is_automatic_printing_enabled: selectIsAutomaticPrintingEnabledInSettings(state),
    is_category_name_printing_enabled: selectIsCategoryNamePrintingEnabledInSettings(state),
    is_option_prefix_printing_enabled: selectIsOptionPrefixEnabledInSettings(state),
    printer_type: printer?.type,
    printer_name: printer?.name,
  };
};

const getSettings = (state: RootState) => ({
  enableLongerStartPrepSound: Settings.enableLongerStartPrepSound.select(state),
  enableDisplayingPreparationCompletionTimestamp: Settings.enableDisplayingPreparationCompletionTimestamp.select(state),
});

/** The hourly record of how the device and the app are doing. Fails when the device tells nothing of memory or network. */
export const collectDeviceMetrics = async (permissionsService: PermissionsService, getState: () => RootState) => {
  const { powerState, volumeLevels, memoryUsage, permissions, network } = await readDevice(permissionsService);
  const state = getState();
  return {
    batteryLevel: powerState.batteryLevel,
    powerState,
    activeAppTimeInSeconds: Math.floor((TarvAdjustedDate.now() - selectApplicationStartTime(state)) / 1000),
    memoryUsed: memoryUsage.appUsed,
    memoryFree: memoryUsage.systemFree,
    ...getDeviceFacts(),
    blobRegistryInfo: getBlobRegistryInfo(),
    volumeLevels,
    deviceTimeError: getDeviceTimeError(selectLocalTimeMinusServerTimeSeconds(state)),
    ...permissions,
    ...getScreenResolution(),
    ...getPrinterDeviceInfo(state),
    settings: getSettings(state),
    featureFlags: selectFeatureFlags(state),
    codePushVersion: getCurrentUpdateVersion() ?? Symbols.empty,
    network,
  };
};
