import type { Response } from 'playwright-core';

export const POLL = '/deliveryPolling/polling';
/** How the app asks for what a poll said is new or changed. */
export const FETCH = '/deliveryProvider/getOrdersByIdsForProviders';

export const isAnswerTo = (path: string) => (response: Response) => new URL(response.url()).pathname.endsWith(path);
