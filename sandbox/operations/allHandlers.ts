import { account } from './account';
import { availability } from './availability';
import type { Handlers } from './Handlers';
import { history } from './history';
import { deliveryMenu, menuCounts } from './menu';
import { notices } from './notices';
import { orders } from './orders';
import * as otherServices from './otherServices';
import { deliveryPolling, groupPolling } from './polling';
import * as signIn from './signIn';

/** Every operation of the platform. */
export const allHandlers: Handlers = {
  deliveryProviderApp: {
    ...account,
    ...availability,
    ...history,
    ...menuCounts,
    ...notices,
    ...orders,
    ...groupPolling,
  },
  deliveryMenu,
  deliveryPolling,
  ...signIn,
  ...otherServices,
};
