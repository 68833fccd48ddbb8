import type { WebPage } from './contract';

/** Tests set the origin. */
export const webPage: { origin: WebPage['origin'] } = { origin: null };
