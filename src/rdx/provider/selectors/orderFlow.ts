import type { ProviderSettings } from '@/api/contract/records/provider';
import type { RootState } from '@/rdx/allReducers';
import { isAutoAcceptanceOrderFlow, isOrderTransitionManual, type OrderAlertType } from '@/rdx/order/types';
import { type ProviderId, selectFirstProviderId, selectProviderIds, selectProviderInfoByProviderId } from './infos';

type FlowSettings = ProviderSettings['order_flow_settings'] | undefined;

/** After staff have closed an alert, it isn't shown again for this long, in milliseconds. */
export const ORDER_ALERT_RECENCY_INTERVAL = 60_000;

const selectSettings = (state: RootState, id: ProviderId) =>
  selectProviderInfoByProviderId(state, id)?.provider_settings;

export const selectOrderFlowSettingsByProviderId = (state: RootState, id: ProviderId) =>
  selectSettings(state, id)?.order_flow_settings;

export const selectOrderFlowSettings = (state: RootState) =>
  selectOrderFlowSettingsByProviderId(state, selectFirstProviderId(state));

export const selectIsAnyParallelFlowByProviderId = (state: RootState, id: ProviderId) =>
  Boolean(selectOrderFlowSettingsByProviderId(state, id));

/** True if the preparation starts as soon as an order is accepted, without a confirmation by the kitchen. */
const isInstant = (settings: FlowSettings) =>
  settings?.accepted?.condition_type === 'instant' &&
  settings.waiting_preparing_confirmation?.condition_type === 'instant';

export const selectIsInstantParallelFlowByProviderId = (state: RootState, id: ProviderId) =>
  isInstant(selectOrderFlowSettingsByProviderId(state, id));

/** Also true for providers without settings, unlike `selectIsNonInstantParallelFlow`. */
export const selectIsNonInstantParallelFlowByProviderId = (state: RootState, id: ProviderId) =>
  !selectIsInstantParallelFlowByProviderId(state, id);

export const selectIsNonInstantParallelFlow = (state: RootState) => {
  const settings = selectOrderFlowSettings(state);
  return !!settings && !isInstant(settings);
};

/** For rules that silence alerts: in a group account, they must hold for every provider, so that no order is missed. */
const holdsForEveryProvider = (state: RootState, test: (settings: FlowSettings) => boolean) => {
  const ids = selectProviderIds(state) ?? [];
  return ids.length > 0 && ids.every((id) => test(selectOrderFlowSettingsByProviderId(state, id)));
};

export const selectIsAutoAcceptanceOrderFlow = (state: RootState) =>
  holdsForEveryProvider(state, isAutoAcceptanceOrderFlow);

export const selectIsOwnDeliveryEnabledByProviderId = (state: RootState, id: ProviderId) =>
  selectSettings(state, id)?.active_delivery_type === 'own_delivery';

export const selectSupportedDeliveryTypesByProviderId = (state: RootState, id: ProviderId) =>
  selectSettings(state, id)?.supported_delivery_types;

export const selectOrderTabTypesByProviderId = (state: RootState, id: ProviderId) =>
  selectProviderInfoByProviderId(state, id)?.tab_types;

export const selectCanProviderDelayOrdersByProviderId = (state: RootState, id: ProviderId) =>
  !!id && !selectProviderInfoByProviderId(state, id)?.restrict_order_delaying;

export const selectAlertCookingTimeConfig = (state: RootState, id: ProviderId) =>
  selectSettings(state, id)?.alert_cooking_time_config ?? undefined;

const isAcceptedElsewhere = (settings: FlowSettings) =>
  !!settings && !isInstant(settings) && !isOrderTransitionManual('waiting_confirmation', settings);

/**
 * The time for which an alert isn't shown again after staff have closed it. Null if alerts of this type are never shown: that is
 * so for new orders if somebody else accepts them, such as the till.
 */
export const selectOrderAlertRecencyInterval = (state: RootState, alertType: OrderAlertType) =>
  alertType === 'incomingOrder' && holdsForEveryProvider(state, isAcceptedElsewhere)
    ? null
    : ORDER_ALERT_RECENCY_INTERVAL;
