import { buildApp } from './buildApp';
import type { AppRecord } from './createAppStore';

let building: Promise<AppRecord> | undefined;
let built: AppRecord | undefined;

const build = async () => {
  built = await buildApp();
  return built;
};

/** One record for the whole process: a second display of the root component finds everything in place. */
export const getApp = () => {
  building ??= build();
  return building;
};

export const isAppBuilt = () => Boolean(building);

/** Undefined until everything is ready to be used. */
export const getBuiltApp = () => built;
