/*
 * Serves a provider's menu, changes the availability of single items and counts items over all
 * providers of the account.
 */
import { Refusal } from '../Refusal';
import { changeItemAvailability, checkItem, countItems, toApiMenu } from '../rules/menuItems';
import type { AppHandlers, Handlers } from './Handlers';

export const deliveryMenu: Handlers['deliveryMenu'] = {
  getMenu: ({ provider_id }, call) => {
    const provider = call.provider(provider_id);
    // Checked before the image, so a provider that lacks both is reported as having no menu.
    if (provider.menu.length === 0) throw new Refusal('PROVIDER_HAS_NO_VALID_MENU');
    if (!provider.info.is_image_uploaded) throw new Refusal('PROVIDER_WITH_IMAGE_NOT_FOUND');
    return toApiMenu(provider, call.now);
  },
  updateMenuItemAvailability: (request, call) => {
    const provider = call.provider(request.provider_id);
    // Runs before the change, so a refused item leaves the menu untouched.
    checkItem(provider, request.menu_item_id);
    changeItemAvailability(provider, request, call.now);
  },
};

export const menuCounts = {
  getProviderMenuItemCountsByStatus: (_request, call) => countItems(call.providers(), call.now),
} satisfies AppHandlers;
