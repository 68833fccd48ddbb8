/*
 * Reads the numbered data points of the device and offers them in two forms: by number for
 * `getDeviceInfoForFraud`, and by name for `getDeviceInfo`. The second is built on the first, so
 * both share the same conversion of values and the same empty result after a failure. Nothing is
 * cached; each call reads the device again.
 */
import { dataPoints } from '@/platform/dataPoints';

/** The data points that have a name, by their number. */
const DEVICE_PROPERTY_MAP: Record<string, string> = {
  1: 'build_vendor',
  2: 'build_model',
  3: 'build_board',
  4: 'build_bootloader',
  5: 'build_brand',
  6: 'build_cpuabi',
  7: 'build_device',
  8: 'build_fingerprint',
  9: 'build_hardware',
  10: 'build_id',
  11: 'build_radio',
  12: 'build_serial',
  13: 'build_sdk',
  14: 'build_version',
  16: 'config_fontscale',
  17: 'storage_main_free',
  18: 'storage_main_total',
  19: 'storage_ext_free',
  20: 'storage_ext_total',
  21: 'screen_density',
  22: 'screen_densityDpi',
  23: 'screen_height',
  24: 'screen_scale',
  25: 'screen_width',
  26: 'screen_xdpi',
  27: 'screen_ydpi',
  28: 'screen_orientation',
  29: 'carrier_line1Number',
  30: 'carrier_deviceId',
  31: 'carrier_deviceSoftwareVersion',
  32: 'carrier_simSerialNumber',
  33: 'carrier_operator',
  34: 'carrier_operator_name',
  36: 'device_id',
  37: 'device_uptime_2',
  38: 'device_uptime_1',
  39: 'screen_brightness',
  40: 'device_memory',
  41: 'device_memory_free',
  42: 'device_cpus',
  43: 'device_country',
  44: 'device_language',
  45: 'device_tzsystem',
  46: 'kernel_name',
  47: 'kernel_arch',
  48: 'kernel_version',
  49: 'net_wlan_bssid',
  50: 'net_wlan_ssid',
  51: 'net_wlan_mac',
  52: 'net_wlan_ip',
  53: 'net_wlan_rssi',
  54: 'net_wlan_linkspeed',
  55: 'net_wlan_dhcp_ip',
  56: 'net_wlan_dhcp_gateway',
  57: 'net_wlan_dhcp_dns1',
  58: 'net_wlan_dhcp_dns2',
  59: 'net_wlan_dhcp_server_ip',
  60: 'net_wlan_dhcp_netmask',
  61: 'net_wlan_dhcp_leaseduration',
  62: 'net_type',
  63: 'net_subtype',
  64: 'net_hostname',
  65: 'net_wlan_alternative_mac',
  66: 'net_wlan_alternative_ipv6',
  67: 'net_wlan_alternative_ipv4',
  68: 'kernel_release',
  69: 'process_env',
  70: 'process_id',
  71: 'process_name',
  72: 'sensors',
  73: 'battery',
  79: 'device_id_v2',
  80: 'developer_options_on',
  81: 'cell_id',
  82: 'location_area_code',
  83: 'mobile_country_code',
  84: 'mobile_network_code',
  87: 'carrier_country',
};

/** Converts a text only if the number looks the same: network codes such as "01" and long serial numbers stay texts. */
const toNumber = (value: unknown) => {
  // `Number` turns `null` and `false` into 0 and `true` into 1.
  if (value === null || typeof value === 'boolean') return Number(value);
  // Values that are neither texts nor handled above get `NaN` here, so the next line returns them
  // as they are; real numbers need no conversion.
  const number = typeof value === 'string' ? Number(value) : Number.NaN;
  // Writing the number back must give the same text: "2048" becomes 2048, while "01" would come
  // back as "1" and stays a text. The check for finite numbers is needed as well, because "NaN"
  // and "Infinity" survive that round trip.
  return Number.isFinite(number) && String(number) === value ? number : value;
};

/** Facts about the device; empty where they can't be read. */
export const dataPointCollector = {
  /** By the numbers of the data points. */
  async getDeviceInfoForFraud(): Promise<Record<string, unknown>> {
    // The `await` is inside the `try`, so a rejected read ends in the empty result too, and
    // callers can spread it without handling errors.
    try {
      const data = Object.entries(await dataPoints.getDeviceData());
      return Object.fromEntries(data.map(([key, value]) => [key, toNumber(value)]));
    } catch {
      return {};
    }
  },

  /** By name; data points without one are left out. */
  async getDeviceInfo(): Promise<Record<string, unknown>> {
    // Called by the object's name instead of `this`, so the method also works when it is passed
    // around on its own.
    const data = Object.entries(await dataPointCollector.getDeviceInfoForFraud());
    return Object.fromEntries(
      data.flatMap(([key, value]) => {
        // Numbers missing from the map, such as 15, give `undefined` and then an empty list, which
        // `flatMap` drops. Key "40" with 2048 gives `device_memory: 2048`.
        const name = DEVICE_PROPERTY_MAP[key];
        return name ? [[name, value]] : [];
      }),
    );
  },
};
