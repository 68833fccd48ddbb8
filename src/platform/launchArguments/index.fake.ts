import type { LaunchArguments } from './contract';

export const launchArguments: Record<string, string> = {};

export const readLaunchArguments: LaunchArguments = () => launchArguments;
