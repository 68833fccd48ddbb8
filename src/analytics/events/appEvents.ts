import { accountEvents } from './accountEvents';
import { availabilityEvents } from './availabilityEvents';
import { menuEvents } from './menuEvents';
import { noticeEvents } from './noticeEvents';
import { orderEvents } from './orderEvents';

/** All events that the app sends to the platform's event service, by their names in `analytics.events`. */
export const appEvents = { ...accountEvents, ...availabilityEvents, ...menuEvents, ...orderEvents, ...noticeEvents };
