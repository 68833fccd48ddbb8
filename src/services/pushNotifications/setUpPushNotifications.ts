import { logger } from '@/foundation/logger';
import { PushNotifications } from './PushNotifications';

PushNotifications.doSetup().catch((error) => logger.error('Failed to set up push notifications', error));
