import { combineEpics } from '@/foundation/effects/combineEpics';
import { appStateBecameActiveEpic, appStateEpic, backgroundReminderEpic } from './appStateEpics';
import {
  closeAppEpic,
  resetAppDueToCriticalSettingsChangeEpic,
  restartAppDueToCriticalSettingsChangeEpic,
  restartAppEpic,
} from './endEpics';
import { checkBlobRegistrySizeEpic, lowMemoryEpic } from './memoryEpics';
import { stopAppSoundOnNativeOrderAlertActiveEpic } from './orderAlertEpics';
import { sendDeviceMetricsToLogsEpic } from './sendDeviceMetricsToLogsEpic';
import { checkAndInstallOtaUpdatesEpic, startOtaUpdatesTaskEpic } from './updateEpics';

export const systemEpics = combineEpics(
  stopAppSoundOnNativeOrderAlertActiveEpic,
  closeAppEpic,
  restartAppEpic,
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
