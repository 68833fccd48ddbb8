/*
 * Switches providers between active, busy and inactive through changeAvailability. The provider is
 * looked up first, so one of another account is refused before anything changes. The optional
 * seconds are passed on as they come.
 */
import { changeAvailability } from '../rules/availability';
import { cancelOrders } from '../rules/settleProvider';
import { findAction } from '../rules/triggeredActions';
import type { AppHandlers } from './Handlers';

export const availability = {
  startWorking2: ({ provider_id }, call) => changeAvailability(call.provider(provider_id), 'active', call.now),
  setBusy: (request, call) => {
    const provider = call.provider(request.provider_id);
    // The result isn't needed: if the lookup throws, the provider keeps its status.
    if (request.triggered_action_id !== undefined) findAction(provider, request.triggered_action_id);
    const seconds = request.provider_status_transition_to_active_after_seconds;
    changeAvailability(provider, 'busy', call.now, seconds);
  },
  setInactive2: ({ provider_id, provider_status_transition_to_active_after_seconds: seconds }, call) =>
    changeAvailability(call.provider(provider_id), 'inactive', call.now, seconds),
  haltOperations: ({ provider_id }, call) => {
    const provider = call.provider(provider_id);
    changeAvailability(provider, 'inactive', call.now);
    // Unlike setInactive2, this also cancels the uncooked orders.
    cancelOrders(provider, 'uncooked', call.now);
  },
} satisfies AppHandlers;
