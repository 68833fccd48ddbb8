import type { ProviderIcon } from '@/api/contract/enums/DeliveryProviderAppService';
import { getLocalisedStringValueOrEmpty, type LocalisedString } from '@/foundation/texts/localisedString';
import { ProviderIconEmoji } from './ProviderIconEmoji';

interface Provider {
  /** In the platform's records. */
  provider_name?: LocalisedString | null;
  /** In the app's lists. */
  name?: LocalisedString | null;
  icon?: ProviderIcon | null;
}

/** For example "🍕 Pizzeria". The platform may send an icon that has no emoji yet. */
export const getProviderNameWithIconPrefix = ({ provider_name, name, icon }: Provider = {}) => {
  const text = getLocalisedStringValueOrEmpty(provider_name ?? name);
  if (!icon) return text;
  return [ProviderIconEmoji[icon], text].filter((part) => part?.trim()).join(' ');
};
