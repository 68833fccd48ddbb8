import { ProviderActivityStatusForPolling as Status } from '../../src/api/contract/enums/DeliveryProviderAppService';
import { Refusal } from '../Refusal';
import type { Provider } from '../state/Provider';

export const isTakingOrders = (status: Status) => status === Status.ACTIVE || status === Status.BUSY;

/** A busy or offline period with an end is followed by `active`. */
export const availabilityAt = ({ availability }: Provider, now: number): Provider['availability'] =>
  availability.until !== null && availability.until <= now ? { status: Status.ACTIVE, until: null } : availability;

/** A change by staff. They can't change hidden and onboarding providers. */
export const changeAvailability = (provider: Provider, status: Status, now: number, seconds?: number) => {
  const { status: present } = availabilityAt(provider, now);
  if (present === Status.HIDDEN || present === Status.ONBOARDING) {
    throw new Refusal('INVALID_PROVIDER_STATUS_TRANSITION');
  }
  provider.availability = { status, until: seconds === undefined ? null : now + seconds };
};
