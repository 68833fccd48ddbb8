import { combineEpics } from '@/foundation/effects/combineEpics';
import { appStateBecameActiveEpic, appStateEpic, backgroundReminderEpic } from './appStateEpics';
import {
  closeAppEpic,
  reopenStorageEpic,
  resetAppDueToCriticalSettingsChangeEpic,
  restartAppDueToCriticalSettingsChangeEpic,
  restartAppEpic,
} from './endEpics';
import { checkBlobRegistrySizeEpic, lowMemoryEpic, sendDeviceMetricsToLogsEpic } from './memoryEpics';
import { checkAndInstallOtaUpdatesEpic, startOtaUpdatesTaskEpic } from './updateEpics';

export const systemEpics = combineEpics(
  closeAppEpic,
  restartAppEpic,
  reopenStorageEpic,
  restartAppDueToCriticalSettingsChangeEpic,
  resetAppDueToCriticalSettingsChangeEpic,
  backgroundReminderEpic,
  appStateBecameActiveEpic,
  lowMemoryEpic,
  sendDeviceMetricsToLogsEpic,
  appStateEpic,
  checkBlobRegistrySizeEpic,
  checkAndInstallOtaUpdatesEpic,
  startOtaUpdatesTaskEpic,
);
