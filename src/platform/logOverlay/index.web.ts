import type { LogOverlay } from './contract';

// Browsers keep warnings in their console.
export const logOverlay: LogOverlay = { hide() {} };
