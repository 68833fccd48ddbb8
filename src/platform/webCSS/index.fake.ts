import type { WebCSS } from './contract';

export const webCSS: WebCSS = () => ({});
