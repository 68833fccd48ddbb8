import type { RichMessageValues } from './MessageFormatter';

/** A placeholder without a value stays empty; otherwise it would stop the whole message. */
export const withEmptyGaps = (values: RichMessageValues = {}) => new Proxy(values, { has: () => true });
