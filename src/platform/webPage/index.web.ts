import type { WebPage } from './contract';

export const webPage: WebPage = { origin: globalThis.location.origin };
