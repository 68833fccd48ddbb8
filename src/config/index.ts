export { clientEnv, guardIsE2E } from './clientEnv';
export { type Config, config } from './config';
export { DevConfig } from './DevConfig';
export { DEFAULT_ANALYTICS_FLUSH_INTERVAL_SECONDS, DEFAULT_ANALYTICS_MAX_BATCH_SIZE } from './timers';
