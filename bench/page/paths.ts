import type { Response } from 'playwright-core';

export const POLL = '/deliveryPolling/polling';
/** Fetches the orders that are new or changed according to a poll. */
export const FETCH = '/deliveryProvider/getOrdersByIdsForProviders';

export const isResponseTo = (path: string) => (response: Response) => new URL(response.url()).pathname.endsWith(path);
