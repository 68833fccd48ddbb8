import { combineEpics } from '@/foundation/effects/combineEpics';
import {
  checkRootedDeviceEpic,
  checkVersionDifferenceEpic,
  fetchAppVersionDataEpic,
  fetchLoginInitializationInfoEpic,
} from './appStartEpics';
import { confirmFeatureFlagsAuthEpic, fetchFeatureFlagsAuthEpic, fetchFeatureFlagsNoAuthEpic } from './flagEpics';
import { fetchProviderMessagesEpic, setProviderMessageDeliveredEpic } from './providerMessageEpics';
import { startPollingEpic, startPollingInTimeEpic } from './startPollingEpic';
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
