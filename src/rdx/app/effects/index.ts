import { combineEpics } from '@/foundation/effects/combineEpics';
import { confirmFeatureFlagsAuthEpic, fetchFeatureFlagsAuthEpic, fetchFeatureFlagsNoAuthEpic } from './flagEpics';
import {
  fetchLoginInitializationInfoEpic,
  fetchProviderMessagesEpic,
  setProviderMessageDeliveredEpic,
} from './messageEpics';
import { startPollingEpic } from './startPollingEpic';
import { checkRootedDeviceEpic, checkVersionDifferenceEpic, fetchAppVersionDataEpic } from './versionEpics';
import { warmUpProviderAppEpic } from './warmUpProviderAppEpic';

export const appEpic = combineEpics(
  checkVersionDifferenceEpic,
  checkRootedDeviceEpic,
  warmUpProviderAppEpic,
  fetchAppVersionDataEpic,
  fetchFeatureFlagsNoAuthEpic,
  fetchFeatureFlagsAuthEpic,
  fetchLoginInitializationInfoEpic,
  startPollingEpic,
  fetchProviderMessagesEpic,
  setProviderMessageDeliveredEpic,
  confirmFeatureFlagsAuthEpic,
);
