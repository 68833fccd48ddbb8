import type { ExtendedProviderOrderState } from '@/api/contract/enums/DeliveryProviderAppService';
import type { ApiOrderDetails, CookingDurations, PaymentInfo } from '@/api/contract/records/order';
import {
  isOrderTransitionByApp,
  type OrderCommand,
  type OrderCommandPayload,
  type OrderCommandSound,
  type OrderCommandType,
} from '@/rdx/order/types';
import type { OrderInfoMappingConfig, OrderInfoMappingContext } from './mappingContext';
import { getCashOnDropOffPaymentInfo, getCashOnPickupPaymentInfo } from './prices';

export const canRejectOrder = (order: ApiOrderDetails) => order.provider_state_for_app === 'waiting_confirmation';

export const shouldShowDelayPanel = (order: ApiOrderDetails, { config }: OrderInfoMappingContext) =>
  config.is_delay_enabled_for_provider && order.provider_state_for_app === 'waiting_confirmation';

/** What the main button depends on, besides the order's state. */
interface CommandFacts {
  isTakeaway: boolean;
  isOwnDelivery: boolean;
  isScheduled: boolean;
  isInstantParallel: boolean;
  /** Staff have started the preparation of a scheduled order in the app. The platform isn't told. */
  isStartConfirmedLocally: boolean;
  cashOnPickup?: PaymentInfo;
  cashOnDropOff?: PaymentInfo;
}

interface CommandRule {
  when?: (facts: CommandFacts) => boolean;
  type: OrderCommandType;
  extras?: OrderCommandPayload;
  /** Only for commands that open a dialog about cash, after which the app doesn't return to the list. */
  isCashDisabled?: (facts: CommandFacts) => boolean;
}

const escapeHatch = { is_instant_parallel_escape_hatch: true };
const mockTransition = { is_mock_scheduled_order_state_transition: true };

const isPickupCashOpen = ({ cashOnPickup }: CommandFacts) => !!cashOnPickup && cashOnPickup.state !== 'finished';

const scheduledStart: CommandRule = {
  when: (facts) => facts.isScheduled && !facts.isStartConfirmedLocally,
  type: 'DO_START_PREPARATION',
  extras: mockTransition,
};

const dismissal: CommandRule[] = [{ type: 'DO_DISMISS' }];

/** The rules for the main button, by the state that the app shows. The first matching rule counts. */
const primaryCommands: Partial<Record<ExtendedProviderOrderState, CommandRule[]>> = {
  waiting_confirmation: [{ type: 'DO_ACCEPT' }],
  accepted: [
    { when: (facts) => facts.isTakeaway && !facts.isScheduled, type: 'DO_FINISH_PREPARATION' },
    {
      when: (facts) => facts.isInstantParallel && !facts.isScheduled,
      type: 'DO_START_WAITING_FOR_PREP_CONFIRMATION',
      extras: escapeHatch,
    },
  ],
  waiting_preparing_confirmation: [
    // No button after staff have started it: the app's automatic command still has to reach the platform.
    scheduledStart,
    {
      when: (facts) => facts.isInstantParallel && !facts.isScheduled,
      type: 'DO_START_PREPARATION',
      extras: escapeHatch,
    },
  ],
  preparing: [scheduledStart, { type: 'DO_FINISH_PREPARATION' }],
  waiting_pickup: [
    {
      when: (facts) => isPickupCashOpen(facts) && facts.isTakeaway,
      type: 'OPEN_RECEIVE_TAKEAWAY_CASH',
      isCashDisabled: () => false,
    },
    {
      when: isPickupCashOpen,
      type: 'OPEN_RECEIVE_COURIER_CASH',
      isCashDisabled: ({ cashOnPickup }) => cashOnPickup?.state !== 'in_progress',
    },
    { when: (facts) => facts.isOwnDelivery || facts.isTakeaway, type: 'DO_PICKED_UP' },
  ],
  picked_up: [
    {
      when: (facts) => facts.isOwnDelivery && !!facts.cashOnDropOff,
      type: 'OPEN_RECEIVE_OWN_DELIVERY_CASH',
      isCashDisabled: ({ cashOnDropOff }) => cashOnDropOff?.state !== 'in_progress',
    },
    { when: (facts) => facts.isOwnDelivery, type: 'DO_DELIVERED' },
  ],
  did_not_respond: dismissal,
  rejected: dismissal,
  failed: dismissal,
};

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

/** The main button, which takes the order to its next state. */
const generatePrimaryCommand = (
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

/** The side button: other cooking times while staff can choose one, otherwise help. Staff can reject a new order in both. */
const generateSecondaryCommand = (
  fullOrderId: string,
  order: ApiOrderDetails,
  context: OrderInfoMappingContext,
  cookingDurations: number[] | null,
  inputItems: CookingDurationInputItems,
): OrderCommand => {
  const payload = { order_id: fullOrderId };
  const { is_delay_allowed, is_dispatch_type_scheduled } = context.flags;
  const canBeDelayed = is_delay_allowed && !is_dispatch_type_scheduled && shouldShowDelayPanel(order, context);
  if (!canBeDelayed) return { type: 'OPEN_HELP', payload };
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
  const secondary = generateSecondaryCommand(fullOrderId, order, context, cookingDurations, inputItems);
  const primary = generatePrimaryCommand(fullOrderId, order, context);
  return primary ? [secondary, primary] : [secondary];
};

const NEW_ORDER_RING_MILLIS = 6500;
const LONG_START_PREPARATION_RING_MILLIS = 15_000;

const beep: OrderCommandSound = { type: 'startPrepBeep', priority: 0 };

const getStartPreparationSound = ({ is_long_start_prep_sound_enabled }: OrderInfoMappingConfig): OrderCommandSound =>
  is_long_start_prep_sound_enabled
    ? { type: 'startPrepRing', priority: 0, max_duration_millis: LONG_START_PREPARATION_RING_MILLIS }
    : beep;

/** The commands that the app runs by itself, after a sound. */
export const generateAutomaticCommands = (
  order: ApiOrderDetails,
  { config, flags }: OrderInfoMappingContext,
): OrderCommand[] | undefined => {
  const state = order.provider_state_for_app;
  const announce = (type: OrderCommandType, sound: OrderCommandSound) => [
    { type, payload: { order_id: order.full_order_id }, sound },
  ];

  if (flags.is_dispatch_type_scheduled && state === 'waiting_preparing_confirmation') {
    // For takeaway orders, this state exists only in the app, and staff confirm it.
    return flags.is_delivery_type_takeaway ? [] : announce('DO_START_PREPARATION', beep);
  }
  const isByApp = isOrderTransitionByApp(order.provider_state, config.order_flow_settings);
  if (!flags.is_any_parallel_flow_enabled_for_order || !isByApp) return undefined;
  if (state === 'waiting_confirmation') {
    const ring = { type: config.new_order_audio_name, priority: 0, max_duration_millis: NEW_ORDER_RING_MILLIS };
    return announce('DO_ACCEPT', ring);
  }
  if (state === 'waiting_preparing_confirmation') {
    return announce('DO_START_PREPARATION', getStartPreparationSound(config));
  }
  return undefined;
};
