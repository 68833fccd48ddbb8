import type { ApiOrderDetails, CookingDurations } from '@/api/contract/records/order';
import type { OrderCommand } from '@/rdx/order/types';
import { getCashOnDropOffPaymentInfo, getCashOnPickupPaymentInfo } from '../cashPayments';
import type { OrderFlags, OrderInfoMappingContext } from '../OrderInfoMapping';
import { type CommandFacts, primaryCommands } from './primaryCommands';

type CookingDurationInputItems = CookingDurations['cooking_duration_input_items'];

const collectFacts = (
  fullOrderId: string,
  order: ApiOrderDetails,
  { config, flags }: OrderInfoMappingContext,
): CommandFacts => ({
  isTakeaway: flags.is_delivery_type_takeaway,
  isOwnDelivery: flags.is_delivery_type_own_delivery,
  isScheduled: flags.is_dispatch_type_scheduled,
  isInstantParallel: flags.is_instant_parallel_enabled_for_order,
  isStartConfirmedLocally:
    config.app_local_order_state_map[fullOrderId]?.is_scheduled_order_preparation_confirmed === true,
  cashOnPickup: getCashOnPickupPaymentInfo(order),
  cashOnDropOff: getCashOnDropOffPaymentInfo(order),
});

/** The main button: what brings the order one step on. */
export const generatePrimaryCommand = (
  fullOrderId: string,
  order: ApiOrderDetails,
  context: OrderInfoMappingContext,
): OrderCommand | undefined => {
  const facts = collectFacts(fullOrderId, order, context);
  const rule = primaryCommands[order.provider_state_for_app]?.find(({ when }) => !when || when(facts));
  if (!rule) return undefined;
  const command = { type: rule.type, payload: { order_id: fullOrderId, ...rule.extras } };
  if (rule.isCashDisabled) return { ...command, disabled: rule.isCashDisabled(facts) };
  return { ...command, on_success_command_portrait_mode: { type: 'NAVIGATE_TO_LIST', payload: {} } };
};

const pickDurations = (items: CookingDurationInputItems, evaluation: CookingDurationInputItems[number]['evaluation']) =>
  items.filter((item) => item.evaluation === evaluation).map(({ duration_seconds }) => duration_seconds);

/** The side button: other cooking times while the order waits to be accepted, help at any other time. */
export const generateSecondaryCommand = (
  fullOrderId: string,
  order: ApiOrderDetails,
  cookingDurations: number[] | null,
  inputItems: CookingDurationInputItems,
  isDelayAllowed: OrderFlags['is_delay_allowed'],
): OrderCommand => {
  const payload = { order_id: fullOrderId };
  const canBeDelayed = isDelayAllowed && order.dispatch_type !== 'scheduled';
  if (!canBeDelayed || order.provider_state_for_app !== 'waiting_confirmation') return { type: 'OPEN_HELP', payload };
  const durations = {
    cooking_durations: cookingDurations,
    recommended_cooking_durations: pickDurations(inputItems, 'recommended'),
    discouraged_cooking_durations: pickDurations(inputItems, 'not_recommended'),
  };
  return { type: 'OPEN_DELAY', payload: { ...payload, ...durations } };
};

/** The side button comes first. */
export const generateCommandsForOrder = (
  fullOrderId: string,
  order: ApiOrderDetails,
  context: OrderInfoMappingContext,
  cookingDurations: number[] | null,
  inputItems: CookingDurationInputItems,
): OrderCommand[] => {
  const { is_delay_allowed } = context.flags;
  const secondary = generateSecondaryCommand(fullOrderId, order, cookingDurations, inputItems, is_delay_allowed);
  const primary = generatePrimaryCommand(fullOrderId, order, context);
  return primary ? [secondary, primary] : [secondary];
};
