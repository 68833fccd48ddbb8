import { logger } from '@/foundation/logger';
import { audio } from '@/platform/audio';
import { registerAppCleanupCallback } from '@/services/exitApp/appCleanup';
import { releaseAudioResources } from './sounds';

audio.setMode().catch((error) => logger.error('Failed to set audio mode', error));
registerAppCleanupCallback(releaseAudioResources);
