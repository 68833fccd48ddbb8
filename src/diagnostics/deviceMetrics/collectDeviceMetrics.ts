/*
 * Gathers one flat record about the device and the app from three kinds of sources: device queries
 * that take time, values that can be read at once, and the Redux state. The slow queries run
 * together and come first, and the state is read after them. Small helpers turn raw numbers into
 * classes, for the clock's error and for the size of the blob registry.
 */
import { deviceInfo } from '@/foundation/device/deviceInfo';
import { getDevicePowerState, getScreenResolution, getVolumeLevels } from '@/foundation/device/deviceQueries';
import { getCurrentUpdateVersion } from '@/foundation/storage';
import { Symbols } from '@/foundation/texts/Symbols';
import { blobRegistry } from '@/platform/blobRegistry';
import { device } from '@/platform/device';
import { memory } from '@/platform/memory';
import { networkState } from '@/platform/network';
import type { RootState } from '@/rdx/allReducers';
import { selectFeatureFlags } from '@/rdx/flags/slice';
import {
  selectActivePrinter,
  selectIsAutomaticPrintingEnabledInSettings,
  selectIsCategoryNamePrintingEnabledInSettings,
  selectIsOptionPrefixEnabledInSettings,
  selectIsPrintingEnabledInSettings,
} from '@/rdx/printer/slice';
import { Settings } from '@/rdx/settings/slice';
import { selectApplicationStartTime, selectLocalTimeMinusServerTimeSeconds } from '@/rdx/system/slice';
import type { PermissionsService } from '@/services/permissions/PermissionsService';

/** Each class contains the errors below its limit, in seconds. */
const clockErrors = [
  { below: 60, errorRange: '0m', errorType: 'XS' },
  { below: 300, errorRange: '1m-5m', errorType: 'S' },
  { below: 600, errorRange: '5m-10m', errorType: 'M' },
  { below: 900, errorRange: '10m-15m', errorType: 'L' },
  { below: 1800, errorRange: '15m-30m', errorType: 'L' },
  { below: 3600, errorRange: '30m-1h', errorType: 'L' },
  { below: 21_600, errorRange: '1h-6h', errorType: 'XL' },
  { below: 43_200, errorRange: '6h-12h', errorType: '2XL' },
  { below: 86_400, errorRange: '12h-1d', errorType: '3XL' },
  { below: Number.POSITIVE_INFINITY, errorRange: '1d+', errorType: '4XL' },
];

/**
 * Ascending, because the first match counts. The bounds are exclusive: 49 is 'S', 50 is 'M', and
 * 1000 matches none and becomes 'XL'.
 */
const blobRegistrySizes = [
  { below: 50, type: 'S' },
  { below: 200, type: 'M' },
  { below: 1000, type: 'L' },
];

/** Describes how far the device's clock is off. Undefined when it is right, or was never compared with the platform's. */
export const getDeviceTimeError = (localMinusServerSeconds: number | null) => {
  // Catches 0 as well as null.
  if (!localMinusServerSeconds) return undefined;
  // The class depends on the distance alone, and the sign is kept in `isBehindServerTime`. For
  // -420 the size is 420, which is not below 300 but below 600: '5m-10m', 'M', behind.
  const size = Math.abs(localMinusServerSeconds);
  // The last bound is infinite, so every finite size finds a class. The empty object satisfies the
  // type of `find`.
  const { errorRange, errorType } = clockErrors.find(({ below }) => size < below) ?? {};
  return { localMinusServerSeconds, isBehindServerTime: localMinusServerSeconds < 0, errorRange, errorType };
};

export const getBlobRegistrySizeType = (count: number) =>
  blobRegistrySizes.find(({ below }) => count < below)?.type ?? 'XL';

/**
 * Independent of the size classes: 150 blobs set the warning, yet their class is 'M'. Exactly 100
 * don't set it.
 */
const BLOB_WARNING_LIMIT = 100;

/**
 * Waits for all five queries at once, so the slowest one sets the duration. If one of them
 * rejects, the whole record fails.
 */
const readDevice = async (permissionsService: PermissionsService) => {
  const [powerState, volumeLevels, memoryUsage, permissions, network] = await Promise.all([
    getDevicePowerState(),
    getVolumeLevels(),
    memory.getMemoryUsage(),
    permissionsService.checkAll(),
    networkState.getConnectionDetails(),
  ]);
  // Reduces each permission to a pair of id and status, from which an object keyed by id is built.
  // If an id occurs twice, the later status stays.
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
  // Read once, so that the size, the warning and the class describe the same moment.
  const blobRegistrySize = blobRegistry.getSize();
  return {
    blobRegistrySize,
    blobRegistryWarning: blobRegistrySize > BLOB_WARNING_LIMIT,
    blobRegistrySizeType: getBlobRegistrySizeType(blobRegistrySize),
  };
};

/**
 * The switches come from the settings and are reported even without an active printer. Type and
 * name are then undefined.
 */
const getPrinterDeviceInfo = (state: RootState) => {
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

/** Collects the hourly record about the device and the app. Rejects when the device doesn't report its memory or network. */
export const collectDeviceMetrics = async (permissionsService: PermissionsService, getState: () => RootState) => {
  // Has to stay ahead of `getState`. A state taken before this wait could be outdated when the
  // record is built.
  const { powerState, volumeLevels, memoryUsage, permissions, network } = await readDevice(permissionsService);
  const state = getState();
  // The order of the spreads matters, because a later field replaces an earlier one of the same
  // name. The permissions are spread too, so each permission id becomes a field of the record
  // itself and must not collide with the others. The app's running time is rounded down to whole
  // seconds: 90,500 ms give 90. The update version falls back to `Symbols.empty` only when it is
  // null or undefined.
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
