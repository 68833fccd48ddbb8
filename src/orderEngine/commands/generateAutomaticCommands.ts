import type { ApiOrderDetails } from '@/api/contract/records/order';
import {
  isOrderTransitionByApp,
  type OrderCommand,
  type OrderCommandSound,
  type OrderCommandType,
} from '@/rdx/order/types';
import type { OrderInfoMappingConfig, OrderInfoMappingContext } from '../OrderInfoMapping';

const NEW_ORDER_RING_MILLIS = 6500;
const LONG_START_PREPARATION_RING_MILLIS = 15_000;

const beep: OrderCommandSound = { type: 'startPrepBeep', priority: 0 };

const getStartPreparationSound = ({ is_long_start_prep_sound_enabled }: OrderInfoMappingConfig): OrderCommandSound =>
  is_long_start_prep_sound_enabled
    ? { type: 'startPrepRing', priority: 0, max_duration_millis: LONG_START_PREPARATION_RING_MILLIS }
    : beep;

/** What the app does by itself once it has rung. Without such a command there is no list, or an empty one. */
export const generateAutomaticCommands = (
  order: ApiOrderDetails,
  { config, flags }: OrderInfoMappingContext,
): OrderCommand[] | undefined => {
  const state = order.provider_state_for_app;
  const announce = (type: OrderCommandType, sound: OrderCommandSound) => [
    { type, payload: { order_id: order.full_order_id }, sound },
  ];

  if (flags.is_dispatch_type_scheduled && state === 'waiting_preparing_confirmation') {
    // The platform knows no such step of a takeaway order: staff confirm it in the app alone.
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
