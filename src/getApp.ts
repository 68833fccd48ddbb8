import { buildApp } from './buildApp';
import type { AppRecord } from './createAppStore';

let building: Promise<AppRecord> | undefined;

/** One record for the whole process: a second display of the root component finds everything in place. */
export const getApp = () => {
  building ??= buildApp();
  return building;
};

export const isAppBuilt = () => Boolean(building);
