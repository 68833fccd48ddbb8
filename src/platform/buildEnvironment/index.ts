import Constants from 'expo-constants';
import type { BuildEnvironment } from './contract';

export const buildEnvironment: BuildEnvironment = Constants.expoConfig?.extra?.clientEnv?.android ?? {};
