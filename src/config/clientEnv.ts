import { buildEnvironment } from '@/platform/buildEnvironment';

export const clientEnv = buildEnvironment;

/** True in builds made for end-to-end tests. */
export const guardIsE2E = () => clientEnv.IS_E2E === true;
