/*
 * Registers the background task on import; a failed registration is logged and doesn't reach the
 * importer.
 */
import { logger } from '@/foundation/logger';
import { silentPushes } from '@/platform/silentPushes';

silentPushes
  .register('BACKGROUND-NOTIFICATION-TASK', () => import('./collectLogs'))
  .then(() => logger.info('Background notification task registered.'))
  .catch((error) => logger.error('Failed to register background task', error));
