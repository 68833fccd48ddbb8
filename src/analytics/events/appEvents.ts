import { accountEvents } from './accountEvents';
import { availabilityEvents } from './availabilityEvents';
import { menuEvents } from './menuEvents';
import { noticeEvents } from './noticeEvents';
import { orderEvents } from './orderEvents';

/** Everything that the platform's event service may be told; the names are those of `analytics.events`. */
export const appEvents = { ...accountEvents, ...availabilityEvents, ...menuEvents, ...orderEvents, ...noticeEvents };
