import { requireNativeModule } from 'expo';
import Constants from 'expo-constants';
import type { BuildEnvironment } from './contract';

interface AppConfig {
  extra?: { clientEnv?: { android?: BuildEnvironment } };
}

const readFrom = (config: AppConfig | null) => config?.extra?.clientEnv?.android;

/** As the app was installed, whatever update runs now. */
const { manifest } = requireNativeModule<{ manifest: string | null }>('ExponentConstants');

/** An update that was published without an address, or without a key, goes on with that of the installed build. */
export const buildEnvironment: BuildEnvironment = {
  ...readFrom(JSON.parse(manifest ?? 'null')),
  ...readFrom(Constants.expoConfig),
};
