import { combineEpics } from '@/foundation/effects/combineEpics';
import {
  announceProviderAvailabilityStateChangesEpic,
  confirmProviderAvailabilityEpic,
  haltProviderOperationsEpic,
  updateProviderAvailabilityEpic,
} from './availabilityEpics';
import {
  defaultProviderInactiveReasonsEpic,
  fetchProviderInactiveReasonsEpic,
  showProviderInactiveReminderEpic,
  startProviderInactiveReminderTaskEpic,
} from './inactiveEpics';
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
