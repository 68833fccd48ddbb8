import { requireOptionalNativeModule } from 'expo';
import type { LaunchArguments } from './contract';

// Only builds for end-to-end tests contain the module.
const module = requireOptionalNativeModule<{ value: Record<string, string> }>('LaunchArguments');

export const readLaunchArguments: LaunchArguments = () => module?.value ?? {};
