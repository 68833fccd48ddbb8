/*
 * Answers what the app asks about the signed-in account: its profile, its providers, its flags and
 * the reasons for going offline. Account data comes from call.account, which throws when there is
 * no session.
 */
import type { ProviderInfo } from '../../src/api/contract/records/provider';
import { refuseField } from '../Refusal';
import { availabilityAt } from '../rules/availability';
import type { Provider } from '../state/Provider';
import type { Call } from './Call';
import type { AppHandlers } from './Handlers';
import { INACTIVE_REASONS } from './inactiveReasons';
import { LOCALES } from './locales';

/**
 * The status depends on the time of the call, so it is worked out for each reply and overrides a
 * value in info.
 */
const infoOf = (provider: Provider, call: Call): ProviderInfo => ({
  ...provider.info,
  provider_status_for_polling: availabilityAt(provider, call.now).status,
});

export const account = {
  getProfileInfo2: (_request, call) => call.account.profile,
  setProfileInfo2: ({ locale }, call) => {
    const isOffered = LOCALES.some((offered) => offered.locale === locale);
    if (!isOffered) throw refuseField('locale', `${locale} is not offered`);
    // Replaces the profile instead of changing it, so objects returned earlier keep their locale.
    call.account.profile = { ...call.account.profile, locale };
  },
  getProvidersInfo: (_request, call) => {
    const { providerIds, groupName, id } = call.account;
    return {
      provider_ids: providerIds,
      provider_info: Object.fromEntries(call.providers().map((provider) => [provider.id, infoOf(provider, call)])),
      ...(groupName !== undefined && { dark_kitchen_id: id, dark_kitchen_name: groupName }),
      provider_app_usage_mode: 'full',
    };
  },
  // Takes the account's id as a provider id, and is refused if providerIds doesn't contain it.
  getProviderInfo2: (_request, call) => infoOf(call.provider(call.account.id), call),
  getChangeReasonsToInactive: () => INACTIVE_REASONS,
  // The sandbox sends no pushes to device tokens, and doesn't count installations.
  updateDeviceInfo2: () => {},
  appInstalled: () => {},
  // Any other key gets the flags for signed-out clients.
  targetGetDeliveryProviderAppParameters: ({ event_key }, call) => ({
    parameters:
      event_key === 'delivery_provider_flags_with_auth' ? call.platform.flags.signedIn : call.platform.flags.signedOut,
  }),
} satisfies AppHandlers;
