import type { WebPage } from './contract';

export const webPage: { origin: WebPage['origin'] } = { origin: null };
