import { AppVersionState } from '../../src/api/contract/enums/DeliveryProviderAppNoAuthService';
import * as App from '../../src/api/contract/enums/DeliveryProviderAppService';
import { Status } from '../../src/api/contract/enums/DpPlatformStatusNoAuthService';
import { operationNames } from './operationNames';

/** What the operator's page offers in its lists. */
export const choices = {
  delivery_type: Object.values(App.DeliveryType),
  dispatch_type: Object.values(App.DeliveryDispatchType),
  payment: Object.values(App.OrderPaymentMethod),
  order_state: Object.values(App.ExtendedProviderOrderState),
  courier_state: Object.values(App.CourierOrderState),
  payment_state: Object.values(App.OrderPaymentState),
  availability: Object.values(App.ProviderActivityStatusForPolling),
  action_type: Object.values(App.TriggeredActionTypeForApp),
  platform_status: Object.values(Status),
  version_verdict: Object.values(AppVersionState),
  operation: ['*', ...[...operationNames].sort()],
  answer: ['garbage', 'page', 'never', 'drop'],
};
