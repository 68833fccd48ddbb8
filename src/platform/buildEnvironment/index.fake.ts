import type { BuildEnvironment } from './contract';

export const buildEnvironment: BuildEnvironment = {
  API_URL_SCHEME: 'http',
  API_URL_SUFFIX: '127.0.0.1',
  APP_STAGE: 'test',
};
