/*
 * Reads the saved versions from the state, whereas `selectAppVersion` takes its value from
 * `config`.
 */
import { config } from '@/config';
import type { RootState } from '@/rdx/allReducers';

export const selectInstalledAppVersion = ({ appVersion }: RootState) => appVersion.installedAppVersion;

export const selectAppVersion = () => config.version;

export const selectOtaUpdateVersion = ({ appVersion }: RootState) => appVersion.otaUpdateVersion;
