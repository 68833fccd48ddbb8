import type { LogOverlay } from './contract';

export const logOverlay: LogOverlay = { hide() {} };
