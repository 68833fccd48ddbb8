import { requireNativeModule } from 'expo';
import Constants from 'expo-constants';
import type { BuildEnvironment } from './contract';

interface AppConfig {
  extra?: { clientEnv?: { android?: BuildEnvironment } };
}

const readFrom = (config: AppConfig | null) => config?.extra?.clientEnv?.android;

/** The configuration of the installed build, not of the update that is running. */
const { manifest } = requireNativeModule<{ manifest: string | null }>('ExponentConstants');

/** Settings that an update lacks fall back to those of the installed build. */
export const buildEnvironment: BuildEnvironment = {
  ...readFrom(JSON.parse(manifest ?? 'null')),
  ...readFrom(Constants.expoConfig),
};
