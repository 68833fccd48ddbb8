import type { ProviderSettings } from '@/api/contract/records/provider';
import type { RootState } from '@/rdx/allReducers';
import { isAutoAcceptanceOrderFlow, isOrderTransitionManual, type OrderAlertType } from '@/rdx/order/types';
import { type ProviderId, selectFirstProviderId, selectProviderIds, selectProviderInfoByProviderId } from './infos';

type FlowSettings = ProviderSettings['order_flow_settings'] | undefined;

/** How long after staff closed an alert by hand it stays away, in milliseconds. */
export const ORDER_ALERT_RECENCY_INTERVAL = 60_000;

const selectSettings = (state: RootState, id: ProviderId) =>
  selectProviderInfoByProviderId(state, id)?.provider_settings;

export const selectOrderFlowSettingsByProviderId = (state: RootState, id: ProviderId) =>
  selectSettings(state, id)?.order_flow_settings;

export const selectOrderFlowSettings = (state: RootState) =>
  selectOrderFlowSettingsByProviderId(state, selectFirstProviderId(state));

export const selectIsAnyParallelFlowByProviderId = (state: RootState, id: ProviderId) =>
  Boolean(selectOrderFlowSettingsByProviderId(state, id));

/** The platform lets an accepted order begin at once, without a further word from the kitchen. */
const isInstant = (settings: FlowSettings) =>
  settings?.accepted?.condition_type === 'instant' &&
  settings.waiting_preparing_confirmation?.condition_type === 'instant';

export const selectIsInstantParallelFlowByProviderId = (state: RootState, id: ProviderId) =>
  isInstant(selectOrderFlowSettingsByProviderId(state, id));

/** True also for a provider without settings; for the first provider, `selectIsNonInstantParallelFlow` then says no. */
export const selectIsNonInstantParallelFlowByProviderId = (state: RootState, id: ProviderId) =>
  !selectIsInstantParallelFlowByProviderId(state, id);

export const selectIsNonInstantParallelFlow = (state: RootState) => {
  const settings = selectOrderFlowSettings(state);
  return !!settings && !isInstant(settings);
};

/** In a group account one provider that needs staff is enough: its orders must not go unheard for the others' sake. */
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
 * The quiet time after an alert was closed by hand. Null when alerts of this kind are not raised at all: new orders
 * that somebody else accepts, such as the till, need nobody's attention.
 */
export const selectOrderAlertRecencyInterval = (state: RootState, alertType: OrderAlertType) =>
  alertType === 'incomingOrder' && holdsForEveryProvider(state, isAcceptedElsewhere)
    ? null
    : ORDER_ALERT_RECENCY_INTERVAL;
