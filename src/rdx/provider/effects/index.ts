import { combineEpics } from '@/foundation/effects/combineEpics';
import {
  announceProviderAvailabilityStateChangesEpic,
  confirmProviderAvailabilityEpic,
  updateProviderAvailabilityEpic,
} from './availabilityEpics';
import { haltProviderOperationsEpic } from './haltProviderOperationsEpic';
import { defaultProviderInactiveReasonsEpic, fetchProviderInactiveReasonsEpic } from './inactiveReasonsEpics';
import { showProviderInactiveReminderEpic, startProviderInactiveReminderTaskEpic } from './inactiveReminderEpics';
import {
  getProviderInfosEpic,
  getProviderProfileEpic,
  retryProviderProfileEpic,
  setProviderProfileEpic,
} from './profileEpics';

export const providerEpics = combineEpics(
  updateProviderAvailabilityEpic,
  getProviderInfosEpic,
  confirmProviderAvailabilityEpic,
  setProviderProfileEpic,
  getProviderProfileEpic,
  retryProviderProfileEpic,
  showProviderInactiveReminderEpic,
  startProviderInactiveReminderTaskEpic,
  fetchProviderInactiveReasonsEpic,
  defaultProviderInactiveReasonsEpic,
  haltProviderOperationsEpic,
  announceProviderAvailabilityStateChangesEpic,
);
