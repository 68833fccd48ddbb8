import { combineEpics } from '@/foundation/effects/combineEpics';
import { confirmFeatureFlagsAuthEpic, fetchFeatureFlagsAuthEpic, fetchFeatureFlagsNoAuthEpic } from './flagEpics';
import {
  fetchLoginInitializationInfoEpic,
  fetchProviderMessagesEpic,
  setProviderMessageDeliveredEpic,
} from './messageEpics';
import { startPollingEpic, startPollingInTimeEpic } from './startPollingEpic';
import { checkRootedDeviceEpic, checkVersionDifferenceEpic, fetchAppVersionDataEpic } from './versionEpics';
import { showOrdersEpic, warmUpProviderAppEpic } from './warmUpProviderAppEpic';

export const appEpic = combineEpics(
  checkVersionDifferenceEpic,
  checkRootedDeviceEpic,
  warmUpProviderAppEpic,
  showOrdersEpic,
  fetchAppVersionDataEpic,
  fetchFeatureFlagsNoAuthEpic,
  fetchFeatureFlagsAuthEpic,
  fetchLoginInitializationInfoEpic,
  startPollingEpic,
  startPollingInTimeEpic,
  fetchProviderMessagesEpic,
  setProviderMessageDeliveredEpic,
  confirmFeatureFlagsAuthEpic,
);
