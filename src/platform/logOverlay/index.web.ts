import type { LogOverlay } from './contract';

// In a browser, warnings only appear in the console.
export const logOverlay: LogOverlay = { hide() {} };
