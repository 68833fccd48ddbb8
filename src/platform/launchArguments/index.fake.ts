import type { LaunchArguments } from './contract';

/** Tests put in what the process was started with. */
export const launchArguments: Record<string, string> = {};

export const readLaunchArguments: LaunchArguments = () => launchArguments;
