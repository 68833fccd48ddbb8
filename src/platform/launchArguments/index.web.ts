import type { LaunchArguments } from './contract';

export const readLaunchArguments: LaunchArguments = () =>
  Object.fromEntries(new URLSearchParams(globalThis.location.search));
